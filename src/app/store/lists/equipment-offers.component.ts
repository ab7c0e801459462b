import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { Router } from '@angular/router';
import { loadTime } from '../../core/analytics/load-time';
import { SwrveService } from '../../core/analytics/swrve.service';
import { MainRoutes } from '../../core/constants/main-routes';
import { StoreRoutes } from '../../core/constants/routes';
import { OriginSystems } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { OrderDebtValidation } from '../../core/restrictions/restrictions';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { getShortName } from '../../plans/parts/plan-descriptions';
import { StoreAnalytics } from '../store-analytics.service';
import { REPEATER_BENEFITS } from './device-benefits';
import { NoOffersComponent } from './no-offers.component';
import { OfferCardComponent } from './offer-card.component';
import { OrderNoticeComponent } from './order-notice.component';

/** Decoders and repeaters for the home. */
@Component({
  selector: 'app-store-segment-device',
  imports: [NoOffersComponent, OfferCardComponent, OrderNoticeComponent],
  template: `
    @if (hasOrder() && offerList().length) {
      <app-order-notice [name]="pendingName() && 'de ' + pendingName()" />
    }
    @for (offer of offerList(); track offer.offeringId) {
      <app-offer-card [offer]="offer" [isBlocked]="hasOrder()" (picked)="goToSummary(offer)">
        @if (offer.type !== 'DECO') {
          <button
            class="mz-link"
            [attr.aria-expanded]="expanded() === offer"
            (click)="seeMore(offer)"
          >
            {{ expanded() === offer ? 'Ver menos' : 'Ver más' }}
          </button>
          @if (expanded() === offer) {
            <ul>
              @for (benefit of benefits; track benefit.title) {
                <li>
                  <b>{{ benefit.title }}</b>
                  {{ benefit.text }}
                </li>
              }
            </ul>
          }
        }
      </app-offer-card>
    } @empty {
      <app-no-offers />
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .mz-link {
      grid-column: 1 / -1;
      min-height: var(--mz-target);
      text-align: center;
    }

    ul {
      grid-column: 1 / -1;
      display: grid;
      gap: var(--mz-3);
      padding: var(--mz-4);
      border-radius: var(--mz-r-small);
      background: var(--mz-canvas);
      font: var(--mz-small);
    }

    b {
      display: block;
    }
  `,
})
export class EquipmentOffersComponent implements OnInit {
  readonly offerList = input.required<readonly CatalogueOffer[]>();
  readonly hasOrder = input(false);
  readonly validationOrdenVuelo = input<OrderDebtValidation | null>(null);

  private readonly router = inject(Router);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly swrve = inject(SwrveService);
  private readonly analytics = inject(StoreAnalytics);
  private readonly tellLoadTime = loadTime();
  private readonly product = inject(ProductService).selectedProduct.current;
  private readonly isMigrated = this.product?.originSystem === OriginSystems.QOST;

  protected readonly benefits = REPEATER_BENEFITS;
  protected readonly expanded = signal<CatalogueOffer | null>(null);
  protected readonly pendingName = computed(() => {
    const { pendingType, productName = '' } = this.validationOrdenVuelo() ?? {};
    return this.isMigrated && pendingType === 5 ? productName : '';
  });

  ngOnInit(): void {
    const hasOffers = !!this.offerList().length;
    if (hasOffers) {
      this.track('pageview', 'view', 'Equipos Hogar P1');
      this.swrve.event('pantalla1_decosyrepetidores');
    } else {
      this.analytics.log('view_stopper_equipos_sin_oferta');
      this.track('Equipos Hogar', 'stopper', 'No tenemos ofertas disponibles');
    }
    void this.tellLoadTime('Equipos Hogar P1');
    if (this.hasOrder()) this.tellStopper();
    this.analytics.log('view_p1_compra_equipos');
  }

  protected goToSummary(offer: CatalogueOffer): void {
    const { offerProductName, offerProductPrice, productName } = offer;
    this.track('Equipos Hogar', 'click', 'Lo quiero', {
      9: offerProductName,
      10: String(offerProductPrice),
    });
    this.chosenOffers.setSelectedOfferDevice(offer);
    this.analytics.log('equipos_p1_click_lo_quiero', {
      nombre_producto: productName,
      precio_producto: String(offerProductPrice),
      tipo_producto: this.analytics.productType,
    });
    this.analytics.sale('purchaseIntent', {
      name: productName,
      type: 'device',
      price: offerProductPrice,
    });
    void this.router.navigate([MainRoutes.store, StoreRoutes.summary, 'device']);
  }

  /** The event names the label as it reads afterwards. */
  protected seeMore(offer: CatalogueOffer): void {
    const isOpen = this.expanded() !== offer;
    this.expanded.set(isOpen ? offer : null);
    this.analytics.log(`equipos_p1_click_ver_${isOpen ? 'menos' : 'mas'}`, {
      nombre_producto: offer.offerProductName,
      tipo_producto: this.analytics.productType,
    });
  }

  private tellStopper(): void {
    const name = this.pendingName();
    if (name) {
      this.track('Equipos Hogar', 'stopper', `Solicitó un ${name}`);
      const what = name === 'repetidor' ? 'repetidor' : 'decos';
      this.analytics.log(`view_stopper_equipos_${what}_proceso_bloques`);
    } else if (!this.isMigrated) {
      this.track('Equipos Hogar', 'stopper', 'Tiene un pedido en proceso');
      this.analytics.log('view_stopper_equipos_orden_proceso');
    }
  }

  private track(
    category: string,
    action: string,
    label: string,
    more?: Readonly<Record<number, unknown>>,
  ): void {
    this.analytics.track([category, action, label], {
      5: getShortName(this.product?.productID),
      ...more,
    });
  }
}
