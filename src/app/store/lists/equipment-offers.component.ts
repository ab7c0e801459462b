import { afterNextRender, Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { loadTime } from '../../core/analytics/load-time';
import { saleAttributes } from '../../core/analytics/sale-attributes';
import { MainRoutes } from '../../core/constants/main-routes';
import { OriginSystems } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { OrderDebtValidation } from '../../core/restrictions/restrictions';
import { toggledIn } from '../../core/toggled-in';
import { CatalogueOffer, isDecoder } from '../../orders/catalogue/catalogue-offer';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { getShortName } from '../../plans/parts/plan-descriptions';
import { REPEATER_BENEFITS } from './device-benefits';
import { NoOffersComponent } from './no-offers.component';
import { OfferCardComponent } from './offer-card.component';
import { OrderNoticeComponent } from './order-notice.component';

/** Lists decoders and repeaters for the home. */
@Component({
  selector: 'app-store-segment-device',
  imports: [NoOffersComponent, OfferCardComponent, OrderNoticeComponent],
  template: `
    @if (hasOrder() && offerList().length) {
      <app-order-notice [order]="order()" [isDebt]="isDebt()" />
    }
    @for (offer of offerList(); track offer.offeringId) {
      <app-offer-card [offer]="offer" [isBlocked]="hasOrder()" (picked)="goToSummary(offer)">
        @if (!isDecoder(offer)) {
          @let isOpen = expanded().includes(offer);
          <button class="mz-link" [attr.aria-expanded]="isOpen" (click)="seeMore(offer)">
            {{ isOpen ? 'Ver menos' : 'Ver más' }}
          </button>
          @if (isOpen) {
            <ul>
              @for (benefit of benefits; track benefit.title) {
                <li>
                  <img class="mz-icon" [src]="benefit.icon" alt="" />
                  <span>
                    <b>{{ benefit.title }}</b>
                    {{ benefit.text }}
                  </span>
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

    li {
      display: flex;
      gap: var(--mz-3);
    }

    b {
      display: block;
    }
  `,
})
export class EquipmentOffersComponent {
  readonly offerList = input.required<readonly CatalogueOffer[]>();
  readonly hasOrder = input(false);
  readonly validationOrdenVuelo = input<OrderDebtValidation | null>(null);

  private readonly router = inject(Router);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly analytics = inject(AnalyticsService);
  private readonly product = inject(ProductService).selectedProduct.current;
  private readonly isMigrated = this.product?.originSystem === OriginSystems.QOST;
  private readonly dimensions = { dimension5: getShortName(this.product?.productID) };
  private readonly tellLoadTime = loadTime(this.dimensions);

  protected readonly benefits = REPEATER_BENEFITS;
  protected readonly isDecoder = isDecoder;
  protected readonly expanded = signal<readonly CatalogueOffer[]>([]);
  protected readonly isDebt = computed(
    () => this.validationOrdenVuelo()?.pendingTypeDesc === 'pending_debt',
  );
  private readonly pendingName = computed(() => {
    const { pendingType, productName = '' } = this.validationOrdenVuelo() ?? {};
    return this.isMigrated && pendingType === 5 ? productName : '';
  });

  protected readonly order = computed(() => {
    const name = this.pendingName();
    if (!this.isMigrated) return 'Tienes un pedido en proceso,';
    return name ? `Solicitud en proceso de ${name}.` : 'Tienes un pedido en proceso.';
  });

  constructor() {
    afterNextRender(() => this.tellView());
  }

  protected goToSummary(offer: CatalogueOffer): void {
    const { offerProductName, offerProductPrice, productName } = offer;
    const dimensions = {
      ...this.dimensions,
      dimension9: offerProductName,
      dimension10: String(offerProductPrice),
    };
    const about = { nombre_producto: productName, precio_producto: String(offerProductPrice) };
    const sold = { name: productName, type: 'device', price: offerProductPrice };
    this.chosenOffers.setSelectedOfferDevice(offer);
    void this.analytics.report({
      gtm: ['Equipos Hogar', 'click', 'Lo quiero', dimensions],
      firebaseBasic: ['equipos_p1_click_lo_quiero', about],
      action: ['purchaseIntent', saleAttributes(sold)],
    });
    void this.router.navigate([MainRoutes.store, 'store-summary', 'device']);
  }

  /** Opens or closes an offer's details. The event is named after the button's new label. */
  protected seeMore(offer: CatalogueOffer): void {
    this.expanded.update((expanded) => toggledIn(expanded, offer));
    const event = `equipos_p1_click_ver_${this.expanded().includes(offer) ? 'menos' : 'mas'}`;
    const about = { nombre_producto: offer.offerProductName };
    void this.analytics.report({ firebaseBasic: [event, about] });
  }

  private tellView(): void {
    if (this.offerList().length)
      void this.analytics.report({
        gtm: ['pageview', 'view', 'Equipos Hogar P1', this.dimensions],
        swrve: 'pantalla1_decosyrepetidores',
      });
    else this.tellStopper('No tenemos ofertas disponibles', 'sin_oferta');
    void this.tellLoadTime('Equipos Hogar P1');
    if (this.hasOrder() && !this.isDebt()) this.tellOrder();
    void this.analytics.report({ firebaseBasic: 'view_p1_compra_equipos' });
  }

  private tellOrder(): void {
    const name = this.pendingName();
    const device = /repetidor/i.test(name) ? 'repetidor' : 'decos';
    if (name) this.tellStopper(`Solicitó un ${name}`, `${device}_proceso_bloques`);
    else if (!this.isMigrated) this.tellStopper('Tiene un pedido en proceso', 'orden_proceso');
  }

  private tellStopper(label: string, event: string): void {
    void this.analytics.report({
      gtm: ['Equipos Hogar', 'stopper', label, this.dimensions],
      firebaseBasic: `view_stopper_equipos_${event}`,
    });
  }
}
