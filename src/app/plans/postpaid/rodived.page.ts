import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { takeUntil } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { isHandled } from '../../core/api/handled-error';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { pageLeft } from '../../core/in-view';
import { ModalService, ModalType } from '../../core/modal/modal.service';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { AffiliationWindowService } from './affiliation-window.service';

/** Says that the line is already on Rodived, shows the prices after leaving it, and opens the web page for leaving. */
@Component({
  selector: 'app-rodived-page',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/ico stopper suspension.svg"
      heading="¡Ya eres Rodived!"
      [lines]="[
        'Ten en cuenta que al desafiliarte de Rodived tendrás Diduzu Vudad, donde los consumos se harán a:',
      ]"
    >
      <app-header title="Rodived" [backTo]="home" quiet />
      <ul class="mz-card">
        <li>S/ 0.49 por minuto</li>
        <li>S/ 0.10 por SMS</li>
        <li>S/ 0.04 por MB</li>
      </ul>
      <ion-button (click)="goDesafilicion()">DESAFILIARME</ion-button>
      <ion-button fill="outline" (click)="goBack()">VOLVER A MI LINEA</ion-button>
    </app-result>
  `,
  styles: `
    ul {
      display: grid;
      gap: var(--mz-2);
      background: var(--mz-canvas);
      font: var(--mz-strong);
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class RodivedPage {
  private readonly affiliation = inject(AffiliationWindowService);
  private readonly productService = inject(ProductService);
  private readonly modalService = inject(ModalService);
  private readonly analytics = inject(AnalyticsService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly cover = coverBelowHeader();
  private readonly goHome = goHome();
  private readonly left = pageLeft();
  protected readonly home = MainRoutes.home;

  constructor() {
    this.tell('pageview', 'view', 'Rodived P0');
  }

  protected goDesafilicion(): void {
    if (this.spinner.isSpinnerShowing()) return;
    this.tell('Rodived', 'click', 'desafiliar');
    const { identifier = '' } = this.productService.selectedProduct.current ?? {};
    this.cover(this.affiliation.addressFor(identifier))
      .pipe(takeUntil(this.left))
      .subscribe({
        next: (url) => this.affiliation.open(url, 'Rodived'),
        error: (error: unknown) => {
          if (!isHandled(error)) void this.modalService.onOpenModal(ModalType.error);
        },
      });
  }

  protected goBack(): void {
    this.tell('Rodived', 'click', 'volver a mi linea');
    void this.goHome();
  }

  private tell(category: string, action: string, label: string): void {
    void this.analytics.report({ gtm: [category, action, label] });
  }
}
