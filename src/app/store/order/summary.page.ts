import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { MainRoutes } from '../../core/constants/main-routes';
import { RouterService } from '../../core/navigation/router.service';
import { numberOf } from '../../core/products/number-of';
import { getOriginSystem, isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { hasArrived, OrderEnd } from '../../orders/order.service';
import { saleSummary } from '../../orders/sale-summary';
import { HeaderComponent } from '../../shared/header/header.component';
import { EmailFieldComponent } from '../../shared/inputs/email-field.component';
import { PhoneFieldComponent } from '../../shared/inputs/phone-field.component';
import { TermsBoxComponent } from '../../shared/inputs/terms-box.component';
import { SelectDesignComponent } from '../../shared/select/select-design.component';
import { HeldAddOnsService } from '../add-ons/held-add-ons.service';
import { PURCHASES, purchaseType, SHIFTS } from './purchase';
import { PurchaseCardComponent } from './purchase-card.component';
import { PurchaseOrderService } from './purchase-order.service';

/** Shows the purchase with its price and the service that it is for, and orders it. */
@Component({
  selector: 'app-store-summary',
  imports: [
    EmailFieldComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    PhoneFieldComponent,
    PurchaseCardComponent,
    ReactiveFormsModule,
    SelectDesignComponent,
    TermsBoxComponent,
  ],
  templateUrl: './summary.page.html',
  styleUrl: './summary.page.scss',
  host: { class: 'ion-page' },
})
export class StoreSummaryPage implements OnInit {
  readonly type = input('');

  private readonly nav = inject(NavController);
  private readonly router = inject(RouterService);
  private readonly heldAddOns = inject(HeldAddOnsService);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly orders = inject(PurchaseOrderService);
  private readonly analytics = inject(AnalyticsService);
  private readonly openedAt = new Date();

  protected readonly product = inject(ProductService).selectedProduct.current;
  protected readonly kind = computed(() => purchaseType(this.type()));
  protected readonly purchase = computed(() => PURCHASES[this.kind()]);
  protected readonly offer = computed(() =>
    this.kind() === 'device'
      ? this.chosenOffers.selectedOfferDevice.current
      : this.chosenOffers.selectedOfferSva.current,
  );
  protected readonly hasFija = !!this.product?.subProducts?.some(
    ({ productType }) => productType === 'landline',
  );
  protected readonly orderWord = isBundleProduct(this.product) ? 'solicitud' : 'pedido';
  protected readonly shifts = SHIFTS;

  protected readonly sale = saleSummary(
    () => !!this.offer(),
    () => this.backToList(),
  );
  protected readonly cellPhone = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.minLength(9)],
  });
  protected readonly shift = signal('');
  private readonly phoneStatus = toSignal(this.cellPhone.statusChanges, {
    initialValue: this.cellPhone.status,
  });
  protected readonly isComplete = computed(
    () =>
      this.sale.hasEmail() &&
      this.sale.isAccepted() &&
      (this.kind() === 'sva' || (this.phoneStatus() === 'VALID' && !!this.shift())),
  );

  constructor() {
    this.sale.isAccepted.set(true);
  }

  ngOnInit(): void {
    if (!this.offer()) return; // the page was opened by its address: `saleSummary` opens the list
    const isDevice = this.kind() === 'device';
    const label = isDevice ? 'Equipos Hogar P2' : 'Bloques Hogar P2';
    const dimension8 = getOriginSystem(this.product);
    void this.analytics
      .report({ gtm: ['pageview', 'view', label, { dimension8, ...this.offerDimensions() }] })
      .then(() => this.log(isDevice ? 'view_p2_compra_equipos' : 'view_p2_compra_bloques'));
  }

  protected line(): string {
    return this.hasFija ? numberOf(this.product, '') : (this.product?.identifier ?? '');
  }

  protected openTerms(): void {
    const isDevice = this.kind() === 'device';
    const category = isDevice ? 'Equipos Hogar' : 'Bloques de canales';
    void this.analytics.report({ gtm: [category, 'click', 't&c', this.offerDimensions()] });
    this.log(isDevice ? 'equipos_p2_click_tyc' : 'bloques_p2_click_contrato');
    this.sale.askTerms();
    void this.router.navigate([MainRoutes.store, 'store-contract', this.kind()]);
  }

  /** Reports every change of the form as consent. */
  protected changed(): void {
    this.tellConfirmation('acepto');
  }

  protected tick(isTicked: boolean): void {
    this.sale.isAccepted.set(isTicked);
    this.changed();
  }

  protected getValueReason(text: string): void {
    this.shift.set(text);
    this.changed();
    const [shift] = text.split('-');
    const time = shift.includes('mañana') ? 'mañana' : 'tarde';
    this.log(`equipos_p2_click_turno_${time}`);
    const dimension8 = getOriginSystem(this.product);
    const dimension9 = this.offer()?.offerProductName;
    void this.analytics.report({
      gtm: ['Equipos Hogar', 'click', shift, { dimension8, dimension9 }],
    });
  }

  protected onGenerateOrder(): void {
    const [offer, product] = [this.offer(), this.product];
    if (this.sale.isPending() || !this.isComplete() || !offer || !product) return;
    this.sale.isPending.set(true);
    void this.analytics.report({ click: ['Contratar servicio', 'BUTTON'] });
    if (this.kind() === 'sva') this.log('view_p2_compra_bloques');
    this.tellConfirmation('contratar');
    const order = () =>
      this.orders.order({
        type: this.kind(),
        product,
        offer,
        email: this.sale.email.value,
        cellPhone: this.cellPhone.value,
        shift: this.shift(),
        openedAt: this.openedAt,
      });
    const cover = {
      headerTitle: this.purchase().title,
      text: 'Estamos procesando tu compra',
    };
    this.sale.send(order, cover, (end) => this.follow(end));
  }

  /** Opens the result in place of this page: back must not return to a sent order. */
  private follow(end: OrderEnd): void {
    const isTaken = hasArrived(end);
    if (isTaken && this.kind() === 'sva')
      this.heldAddOns.noteOrdered(this.product!, this.offer()!.offeringId ?? '');
    const target =
      end.as === 'failed' && end.isOldTech
        ? ['/extranet/store-old-tech-error/store']
        : [`/${MainRoutes.store}`, isTaken ? 'store-confirmation' : 'store-error', this.kind()];
    void this.nav.navigateForward(target, { replaceUrl: true });
  }

  private backToList(): void {
    void this.nav.navigateForward(this.purchase().list, {
      replaceUrl: true,
      animationDirection: 'back',
    });
  }

  private tellConfirmation(label: 'acepto' | 'contratar'): void {
    const category = this.offer()?.type === 'CHNL' ? 'Bloque de Canales' : 'Equipos Hogar';
    void this.analytics.report({ gtm: [category, 'click', label, this.offerDimensions()] });
  }

  private offerDimensions() {
    const { offerProductName, offerProductPrice } = this.offer() ?? {};
    return { dimension9: offerProductName, dimension10: String(offerProductPrice) };
  }

  private log(event: string): void {
    const { offerProductName, offerProductPrice } = this.offer() ?? {};
    const about = {
      nombre_producto: offerProductName,
      precio_producto: String(offerProductPrice),
    };
    void this.analytics.report({ firebaseBasic: [event, about] });
  }
}
