import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { MainRoutes } from '../../core/constants/main-routes';
import { getOriginSystem } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { PURCHASES } from '../order/purchase';
import { DECODER_BENEFITS, REPEATER_BENEFITS } from './device-benefits';
import { SmartDeviceSvaCodes } from './smart-device-sva-codes';

/** Shows the benefits of the chosen equipment. */
@Component({
  selector: 'app-store-detail',
  imports: [HeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <app-header title="Detalle" below="/intranet/store" reported />
    <ion-content>
      <main class="mz-page" tabindex="0">
        @if (selectedOffer) {
          <h2 class="mz-display">{{ selectedOffer.offerProductName }}</h2>
          <img [src]="selectedOffer.offerDetail" alt="" />
          <ul class="mz-card">
            @for (benefit of isSmart ? decoder : repeater; track benefit.title) {
              <li>
                <img class="mz-icon" [src]="benefit.icon" alt="" />
                <div>
                  <b>{{ benefit.title }}</b>
                  <p class="mz-lead">{{ benefit.text }}</p>
                </div>
              </li>
            }
          </ul>
          @if (!isSmart) {
            <p class="mz-notice">
              <span>
                <b>¡Paga por 12 meses y será tuyo!</b><br />
                Realiza solo un pago mensual de S/19.90 durante 12 meses. Esto será reflejado en tu
                recibo Zelkoran.
              </span>
            </p>
          }
        }
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button (click)="goToSummary()">Continuar</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    h2 {
      text-align: center;
    }

    main > img {
      align-self: center;
      width: 160px;
      height: 160px;
      object-fit: contain;
    }

    ul {
      display: grid;
      gap: var(--mz-4);
    }

    li {
      display: flex;
      gap: var(--mz-3);
    }
  `,
  host: { class: 'ion-page' },
})
export class StoreDetailPage {
  private readonly router = inject(Router);
  private readonly analytics = inject(AnalyticsService);

  private readonly product = inject(ProductService).selectedProduct.current;
  protected readonly selectedOffer = inject(ChosenOffersService).selectedOfferDevice.current;
  protected readonly isSmart = SmartDeviceSvaCodes.includes(
    String(this.selectedOffer?.offerProductSVAS),
  );
  protected readonly decoder = DECODER_BENEFITS;
  protected readonly repeater = REPEATER_BENEFITS;

  constructor() {
    const { list } = PURCHASES.device;
    if (this.selectedOffer) this.track('pageview', 'view', 'Equipos Hogar P2');
    else void inject(NavController).navigateForward(list, { replaceUrl: true });
  }

  protected goToSummary(): void {
    this.track('Equipos Hogar', 'click', 'Continuar');
    void this.router.navigate([MainRoutes.store, 'store-summary', 'device']);
  }

  private track(category: string, action: string, label: string): void {
    const { offerProductName, offerProductPrice } = this.selectedOffer ?? {};
    const dimensions = {
      dimension8: getOriginSystem(this.product),
      dimension9: offerProductName,
      dimension10: String(offerProductPrice),
    };
    void this.analytics.report({ gtm: [category, action, label, dimensions] });
  }
}
