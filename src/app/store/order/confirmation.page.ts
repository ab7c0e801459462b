import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { SwrveService } from '../../core/analytics/swrve.service';
import { onBackKey } from '../../core/back-key';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { OriginSystems } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { SelectedOffer } from '../../orders/catalogue/selected-offer';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { StoreAnalytics } from '../store-analytics.service';
import { BoughtComponent } from './bought.component';
import { purchaseType } from './purchase';

/** Analytics of each purchase: the view, its category, and the way home. */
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

/** Channels or equipment were ordered. */
@Component({
  selector: 'app-store-confirmation',
  imports: [BoughtComponent, HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/quorvandix/generics-pages/confirmation-check.svg"
      heading="Pedido exitoso"
    >
      <app-header title="Confirmación" control="none" />
      <app-bought
        [label]="kind() === 'device' ? 'Producto:' : 'Canales:'"
        [name]="offer?.offerProductName"
        [price]="offer?.offerProductPrice"
        [code]="offer?.uniqueCode"
        [notice]="notice()"
      />
      <ion-button (click)="backToSummary()">Volver a mi línea</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page' },
})
export class StoreConfirmationPage implements OnInit {
  readonly type = input('');

  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly swrve = inject(SwrveService);
  private readonly analytics = inject(StoreAnalytics);
  private readonly goHome = goHome();
  private readonly isMigrated =
    inject(ProductService).selectedProduct.current?.originSystem === OriginSystems.QOST;

  protected readonly kind = computed(() => purchaseType(this.type()));
  /** As it was when the page opened: leaving it ends the purchase. */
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

  constructor() {
    onBackKey(() => void this.goHome());
    whileInView(() => ({ unsubscribe: () => this.chosenOffers.clear() }));
  }

  ngOnInit(): void {
    const { selectedOfferDevice, selectedOfferSva } = this.chosenOffers;
    const offer = this.kind() === 'device' ? selectedOfferDevice : selectedOfferSva;
    this.offer = offer.current;
    if (!this.offer?.uniqueCode) return void this.goHome(); // nothing was bought
    const { view, label } = EVENTS[this.kind()];
    this.analytics.log(view, {
      nombre_producto: this.offer.offerProductName,
      precio_producto: String(this.offer.offerProductPrice),
      codigo: this.offer.uniqueCode,
      tipo_producto: this.analytics.productType,
    });
    this.analytics.track(['pageview', 'view', label], this.dimensions());
  }

  protected backToSummary(): void {
    const { category, home } = EVENTS[this.kind()];
    this.analytics.track([category, 'click', 'volver a mi linea'], this.dimensions());
    this.swrve.event(home);
    void this.goHome();
  }

  private dimensions() {
    const { offerProductName, offerProductPrice, uniqueCode } = this.offer ?? {};
    return { 9: offerProductName, 10: String(offerProductPrice), 16: uniqueCode };
  }
}
