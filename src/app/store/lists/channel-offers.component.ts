import { afterNextRender, Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { loadTime } from '../../core/analytics/load-time';
import { saleAttributes } from '../../core/analytics/sale-attributes';
import { MainRoutes } from '../../core/constants/main-routes';
import { OriginSystems, getOriginSystem } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { OrderDebtValidation } from '../../core/restrictions/restrictions';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { HeldAddOnsService } from '../add-ons/held-add-ons.service';
import { contractedChannels } from './contracted-channels';
import { NoOffersComponent } from './no-offers.component';
import { OfferCardComponent } from './offer-card.component';
import { OrderNoticeComponent } from './order-notice.component';

/** Lists blocks of television channels. */
@Component({
  selector: 'app-store-segment-sva',
  imports: [NoOffersComponent, OfferCardComponent, OrderNoticeComponent],
  template: `
    @if (hasOrder()) {
      <app-order-notice [order]="order()" [isDebt]="isDebt()" />
    }
    @for (offer of offerList(); track offer.offeringId) {
      <app-offer-card
        [offer]="offer"
        [isBlocked]="hasOrder()"
        [isHeld]="held().includes(offer.offeringId)"
        (picked)="goToSummary(offer)"
      />
    } @empty {
      <app-no-offers />
    }
    @if (hasSva()) {
      <p class="mz-lead">
        Conoce los bloques de canales que tienes contratados haciendo click
        <button class="mz-link" (click)="openContracted()">aquí</button>
      </p>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .mz-link {
      display: inline;
      padding-block: var(--mz-3);
      margin-block: calc(-1 * var(--mz-3));
      text-decoration: underline;
    }
  `,
})
export class ChannelOffersComponent {
  readonly offerList = input.required<readonly CatalogueOffer[]>();
  readonly hasOrder = input(false);
  readonly validationOrdenVuelo = input<OrderDebtValidation | null>(null);

  private readonly router = inject(Router);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly heldAddOns = inject(HeldAddOnsService);
  private readonly analytics = inject(AnalyticsService);
  private readonly product = inject(ProductService).selectedProduct.current;
  private readonly isMigrated = this.product?.originSystem === OriginSystems.QOST;
  /** Ids of the customer's blocks. One that was ordered counts once its order is no longer under way. */
  protected readonly held = computed(() => [
    ...contractedChannels(this.product).map((block) => block.idBillingOffer),
    ...(this.hasOrder() ? [] : this.heldAddOns.ids),
  ]);
  private readonly dimensions = { dimension8: getOriginSystem(this.product) };
  private readonly tellLoadTime = loadTime(this.dimensions);

  protected readonly isDebt = computed(
    () => this.validationOrdenVuelo()?.pendingTypeDesc === 'pending_debt',
  );
  protected readonly order = computed(() => {
    const { pendingType, productName } = this.validationOrdenVuelo() ?? {};
    if (!this.isMigrated) return 'Tienes un pedido en proceso,';
    return pendingType === 4 && productName
      ? `Solicitud en proceso ${productName}.`
      : 'Tienes un pedido en proceso';
  });
  protected readonly hasSva = computed(
    () =>
      this.isMigrated &&
      (contractedChannels(this.product).length > 0 ||
        this.offerList().some(({ status }) => status === false)),
  );

  constructor() {
    afterNextRender(() => this.tellView());
  }

  protected goToSummary(offer: CatalogueOffer): void {
    const { productName: name, offerProductName, offerProductPrice: price } = offer;
    const about = { nombre_producto: offerProductName, precio_producto: String(price) };
    this.chosenOffers.setSelectedOfferSva(offer);
    void this.analytics.report({
      gtm: ['Bloques Hogar', 'click', 'Lo quiero', this.dimensions],
      firebaseBasic: ['bloques_p1_click_lo_quiero', about],
      action: ['purchaseIntent', saleAttributes({ name, type: 'channel', price })],
    });
    void this.router.navigate([MainRoutes.store, 'store-summary', 'sva']);
  }

  /**
   * Opens the list of the customer's blocks. When the product does not have a new block yet, a notice opens instead.
   */
  protected openContracted(): void {
    void this.analytics.report({
      gtm: ['Bloques Hogar', 'click', 'conoce los bloques-aqui', this.dimensions],
      firebaseBasic: 'bloques_p1_click_aqui',
    });
    void this.router.navigateByUrl(
      contractedChannels(this.product).length
        ? `${MainRoutes.store}/store-sva2`
        : 'extranet/assistance-request-link/service-bloque-canales',
    );
  }

  private tellView(): void {
    void this.analytics.report({
      gtm: ['pageview', 'view', 'Bloques Hogar P1', this.dimensions],
      firebaseBasic: 'view_p1_compra_bloques',
    });
    void this.tellLoadTime('Bloques Hogar P1');
    if (this.hasOrder() && !this.isDebt()) {
      const kind = this.isMigrated ? 'de bloque de canales' : 'en proceso';
      void this.analytics.report({
        gtm: ['Bloques Hogar', 'stoppers', `Tienes un pedido ${kind}`, this.dimensions],
        firebaseBasic: this.isMigrated ? undefined : 'view_stopper_bloques_orden_bloque_proceso',
      });
    }
    if (!this.offerList().length)
      void this.analytics.report({ firebaseBasic: 'view_stopper_bloques_sin_oferta' });
  }
}
