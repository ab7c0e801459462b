import { Component, inject, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { isHandled } from '../../../core/api/handled-error';
import { SelectedProductService } from '../../../core/products/selected-product.service';
import { SendingService } from '../../../core/sending.service';
import { MENU } from '../../../requests/addresses';
import { HeaderComponent } from '../../../shared/header/header.component';
import { EmailFieldComponent } from '../../../shared/inputs/email-field.component';
import { CONTRACTS } from '../../addresses';
import { ProductNameComponent } from '../../parts/product-name.component';
import { ContractsTaggingService } from '../contracts-tagging.service';
import { CopyRequestService } from './copy-request.service';

const TITLE = 'Descargar mis contratos';

/** Asks for the e-mail address to which a copy of the contract goes. */
@Component({
  selector: 'app-order-taking-page',
  imports: [
    EmailFieldComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    ProductNameComponent,
    ReactiveFormsModule,
  ],
  template: `
    <app-header [title]="title" [backTo]="menu" quiet />
    <ion-content>
      <main class="mz-page">
        <app-product-name [product]="product" />
        <section class="mz-card">
          <h2>Ingresa tu información de contacto</h2>
          <app-email-field [formControl]="email" />
        </section>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button [disabled]="status() !== 'VALID'" (click)="send()">Continuar</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    section {
      display: grid;
      gap: var(--mz-3);
    }

    h2 {
      font: var(--mz-title);
    }
  `,
  host: { class: 'ion-page' },
})
export class ContractCopyPage implements OnInit {
  private readonly router = inject(Router);
  private readonly requests = inject(CopyRequestService);
  private readonly events = inject(ContractsTaggingService);
  private readonly sending = inject(SendingService);

  protected readonly title = TITLE;
  protected readonly menu = MENU;
  private readonly selected = inject(SelectedProductService);
  protected readonly product = this.selected.selectedProduct;
  private readonly part = this.selected.currentProduct;
  protected readonly email = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.email],
  });
  protected readonly status = toSignal(this.email.statusChanges);

  ngOnInit(): void {
    this.events.log('descargar_contrato_p1_view');
    this.events.view('descargar contrato p1');
  }

  protected send(): void {
    const send = () => {
      this.events.log('descargar_contrato_continuar_p1_click');
      this.events.click('continuar');
      return this.requests.send({ product: this.product, part: this.part }, this.email.value);
    };
    this.sending.run(send, { headerTitle: TITLE }).subscribe({
      next: (end) => {
        if (end.as === 'taken') this.open('order-taking', 'confirmation');
        else if (end.as === 'unanswered' && end.inFlight) this.open('stopper');
        else if (!isHandled(end.error)) this.open('error');
      },
      error: () => this.open('error'),
    });
  }

  private open(...page: string[]): void {
    void this.router.navigate([CONTRACTS, ...page], { replaceUrl: true });
  }
}
