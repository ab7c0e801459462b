import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { buildSelectedJxLine } from '../../core/products/build-selected-product';
import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { SelectedProductService } from '../../core/products/selected-product.service';
import { MENU } from '../../requests/addresses';
import { HeaderComponent } from '../../shared/header/header.component';
import { WITH_PART } from './part-route';
import { SelectJxProductComponent } from './select-jx-product.component';

export interface PartQuestion {
  title: string;
  text: string;
  /** Called with 0 for the home, else with the line's place in the bundle. */
  chosen: (line: number) => void;
  /** Page that then opens. */
  next: string;
  /** True when only the mobile lines can be chosen. */
  linesOnly?: boolean;
}

/** Asks which part of the bundle the records belong to, and keeps it for the flow. */
@Component({
  selector: 'app-select-jx-product-page',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter, SelectJxProductComponent],
  template: `
    <app-header [title]="question.title" [backTo]="menu" quiet />
    <ion-content>
      <main class="mz-page">
        <div class="mz-section">
          <h2>{{ question.text }}</h2>
        </div>
        <app-select-jx-product
          [linesOnly]="!!question.linesOnly"
          (productSelected)="part.set($event)"
        />
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="!part()" (click)="goOn()">Continuar</ion-button>
      </div>
    </ion-footer>
  `,
  host: { class: 'ion-page' },
})
export class BundlePartPage {
  private readonly router = inject(Router);
  private readonly products = inject(SelectedProductService);
  private readonly ask = inject(ActivatedRoute).snapshot.data['question'] as () => PartQuestion;
  protected readonly question = this.ask();
  protected readonly menu = MENU;
  protected readonly part = signal<ContractedProduct | SelectedProduct | null>(null);

  protected goOn(): void {
    const [part, bundle] = [this.part(), this.products.selectedProduct];
    if (!part || !bundle) return;
    const lines = bundle.phonesList ?? [];
    const place = lines.findIndex(({ identifier }) => identifier === part.identifier) + 1;
    this.products.choosePart(place ? buildSelectedJxLine(part, {}) : bundle);
    this.question.chosen(place);
    void this.router.navigate([this.question.next], WITH_PART);
  }
}
