import { Component, computed, inject, input, OnInit } from '@angular/core';
import { planSettings } from '../../../environments/plans';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { getOriginSystem, OriginSystems } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { SelectedOffer } from '../../orders/catalogue/selected-offer';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { BoughtComponent } from './bought.component';
import { purchaseType } from './purchase';

/** Events of each purchase: the view, its category, and the way home. */
const EVENTS = {
  sva: {
    view: 'view_p3_compra_bloques',
    label: 'Bloques Hogar P3',
    category: 'Bloque Hogar',
    home: 'BOTONBDC_VOLVERAMILINEA',
  },
  device: {
    view: 'view_p3_compra_equipos',
    label: 'Equipos Hogar P3',
    category: 'Equipos Hogar',
    home: 'BOTONDYR_VOLVERAMILINEA',
  },
} as const;

/** Says that channels or equipment were ordered. */
@Component({
  selector: 'app-store-confirmation',
  imports: [BoughtComponent],
  template: `
    <app-bought
      [label]="kind() === 'device' ? 'Producto:' : 'Canales:'"
      [name]="offer?.offerProductName"
      [price]="offer?.offerProductPrice"
      [code]="offer?.uniqueCode"
      [notice]="notice()"
      (left)="tellLeft()"
    />
  `,
  host: { class: 'ion-page' },
})
export class StoreConfirmationPage implements OnInit {
  readonly type = input('');

  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly analytics = inject(AnalyticsService);
  private readonly product = inject(ProductService).selectedProduct.current;
  private readonly isMigrated = this.product?.originSystem === OriginSystems.QOST;

  protected readonly kind = computed(() => purchaseType(this.type()));
  /** Offer that was ordered, kept here because leaving the page clears the stored one. */
  protected offer: SelectedOffer | null = null;
  protected readonly notice = computed(() => {
    const name = this.offer?.offerProductName ?? '';
    if (this.kind() === 'device')
      return this.isMigrated
        ? 'El periodo de agendamiento es de 5 días hábiles.'
        : `Pronto te contactaremos para coordinar la entrega de tu ${name}`;
    return this.isMigrated
      ? `Tu ${name} se activirá en máximo 24\u00a0horas.`
      : `Tu ${name} se activará en 48\u00a0horas.`;
  });

  ngOnInit(): void {
    const { selectedOfferDevice, selectedOfferSva } = this.chosenOffers;
    const offer = this.kind() === 'device' ? selectedOfferDevice : selectedOfferSva;
    this.offer = offer.current;
    if (!this.offer?.uniqueCode) return; // nothing was bought
    const { view, label } = EVENTS[this.kind()];
    const about = {
      nombre_producto: this.offer.offerProductName,
      precio_producto: String(this.offer.offerProductPrice),
      codigo: this.offer.uniqueCode,
    };
    void this.analytics.report({
      firebaseBasic: [view, about],
      gtm: ['pageview', 'view', label, this.dimensions()],
      adjust: planSettings.planSent,
    });
  }

  protected tellLeft(): void {
    const { category, home } = EVENTS[this.kind()];
    void this.analytics.report({
      gtm: [category, 'click', 'volver a mi linea', this.dimensions()],
      swrve: home,
    });
  }

  private dimensions() {
    const { offerProductName, offerProductPrice, uniqueCode } = this.offer ?? {};
    return {
      dimension8: getOriginSystem(this.product),
      dimension9: offerProductName,
      dimension10: String(offerProductPrice),
      dimension16: uniqueCode,
    };
  }
}
