import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { forkJoin, Unsubscribable } from 'rxjs';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { isHandled } from '../../../core/api/handled-error';
import { MainRoutes } from '../../../core/constants/main-routes';
import { CustomerService } from '../../../core/customer/customer.service';
import { focusSteps } from '../../../core/focus-steps';
import { goHome } from '../../../core/go-home';
import { whileInView } from '../../../core/in-view';
import { knownCode } from '../../../core/known-code';
import { RouterService } from '../../../core/navigation/router.service';
import { StoreErrorState } from '../../../core/page-state.service';
import { isHome } from '../../../core/products/build-selected-product';
import { numberOf } from '../../../core/products/number-of';
import { isBundleProduct } from '../../../core/products/product-types';
import { ProductService } from '../../../core/products/product.service';
import { mapRestrictionResult, RestrictionsReply } from '../../../core/restrictions/restrictions';
import { coverBelowHeader } from '../../../core/spinner/below-header';
import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { orderForm } from '../../../orders/order-form';
import { hasArrived, OrderEnd } from '../../../orders/order.service';
import { FactsComponent } from '../../../shared/facts/facts.component';
import { HeaderComponent } from '../../../shared/header/header.component';
import { EmailFieldComponent } from '../../../shared/inputs/email-field.component';
import { PhoneFieldComponent } from '../../../shared/inputs/phone-field.component';
import { TermsBoxComponent } from '../../../shared/inputs/terms-box.component';
import { ResultComponent } from '../../../shared/result/result.component';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { PlanDictionary } from '../../parts/plan-dictionary';
import { StopperReason, StopperService } from '../../stoppers/stopper.service';
import { HomePlanCardComponent } from '../list/plan-card.component';
import { getMigrationDimensions } from '../migration-dimensions';
import { inMbps, planPrice } from '../offer-texts';
import { ContingentService } from './contingent.service';

type Step = 'offer' | 'summary' | 'sent';
type Details = Readonly<Record<string, unknown>>;

const ADDRESS = `/${MainRoutes.store}/oferta-contingente`;
const TITLES: Readonly<Record<Step, string>> = {
  offer: 'Cambiar mi plan',
  summary: 'Resumen',
  sent: 'Confirmación',
};

/** Offers the one plan that a home can still ask for when its own offers cannot be loaded. */
@Component({
  selector: 'app-oferta-contingente',
  imports: [
    EmailFieldComponent,
    FactsComponent,
    HeaderComponent,
    HomePlanCardComponent,
    IonButton,
    IonContent,
    IonFooter,
    PhoneFieldComponent,
    ReactiveFormsModule,
    ResultComponent,
    SolesPipe,
    TermsBoxComponent,
  ],
  templateUrl: './contingent.page.html',
  styleUrls: ['../plan-facts.scss', './contingent.page.scss'],
  host: { class: 'ion-page' },
})
export class ContingentPage {
  private readonly contingentService = inject(ContingentService);
  private readonly router = inject(RouterService);
  private readonly analytics = inject(AnalyticsService);
  private readonly stopperService = inject(StopperService);
  private readonly cover = coverBelowHeader();
  protected readonly form = orderForm();
  private readonly goHome = goHome();
  private readonly customer = inject(CustomerService).selectedCustomer.current;
  protected readonly product = inject(ProductService).selectedProduct.current;
  protected readonly isBundle = isBundleProduct(this.product);
  protected readonly home = `/${MainRoutes.home}`;
  protected readonly line = numberOf(this.product);

  /** The offered plan; undefined while it is loading, null when there is none. */
  protected readonly offer = signal<CatalogueOffer | null | undefined>(undefined);
  protected readonly step = signal<Step>('offer');
  protected readonly title = computed(() => TITLES[this.step()]);
  protected readonly isChosen = signal(false);
  protected readonly code = signal('');
  protected readonly price = computed(() => {
    const offer = this.offer();
    return offer && planPrice(offer);
  });
  protected readonly speed = inMbps(this.product?.internetSpeed);
  protected readonly planName = computed(
    () => PlanDictionary[this.offer()?.keyOfferMap ?? '']?.name ?? this.offer()?.productName,
  );

  protected readonly phone = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(/^\d{9}$/)],
  });
  private readonly phoneStatus = toSignal(this.phone.statusChanges);
  protected readonly canSend = computed(
    () =>
      this.form.isAccepted() &&
      this.phoneStatus() === 'VALID' &&
      this.form.hasEmail() &&
      !this.form.isPending(),
  );

  constructor() {
    focusSteps(this.step);
    // loads only once: on the way back the page is as it was left
    whileInView(() => (this.offer() === undefined ? this.load() : undefined));
  }

  protected choose(): void {
    this.isChosen.update((isChosen) => !isChosen);
  }

  protected toggled(isOpen: boolean): void {
    this.log(`p1_ver_${isOpen ? 'mas' : 'menos'}`);
  }

  protected sendMessage(): void {
    this.log('p1_lo_quiero');
    this.log('p2', {});
    this.step.set('summary');
  }

  protected goToComercialFlux(): void {
    this.log(this.offer() ? 'p1_ver_planes' : 'sin_oferta');
    const page = this.isBundle
      ? ['store-upselling']
      : ['store-submenu', 'ServiceMigraPlanComponent'];
    void this.router.navigateValidatingSuspension(
      [MainRoutes.store, ...page],
      'Cambiar mi plan',
      { state: { back: ADDRESS } satisfies StoreErrorState },
      { name: 'Ver mas planes', origin: 'oferta-contingente', type: 'BUTTON' },
    );
  }

  protected tick(isTicked: boolean): void {
    this.form.isAccepted.set(isTicked);
    this.log('p2_checkbox');
  }

  protected openTerms(): void {
    this.log('p2_tyc');
    this.form.askTerms();
    void this.router.navigate([MainRoutes.store, 'store-contract', 'upselling']);
  }

  protected send(): void {
    const [offer, product] = [this.offer(), this.product];
    if (!offer || !product || !this.canSend()) return;
    this.form.isPending.set(true);
    this.log('p2_contratar');
    const contact = { phone: this.phone.value, email: this.form.email.value };
    this.form.send(
      () => this.contingentService.request(product, offer, contact),
      { flowName: 'Plan contingente' },
      (end) => this.follow(end),
    );
  }

  protected leave(): void {
    this.log('p3_volver');
    void this.goHome();
  }

  private load(): Unsubscribable | undefined {
    const { product } = this;
    if (!product || !isHome(product.productID) || !this.customer) return void this.goHome();
    const start = performance.now();
    const found$ = forkJoin([
      this.contingentService.underWay(product),
      this.contingentService.offer(product),
    ]);
    return this.cover(found$, { text: 'Cargando...' }).subscribe({
      next: ([underWay, offer]) => {
        if (underWay.orders?.length) return this.stop(underWay);
        this.offer.set(offer);
        if (offer) void this.analytics.report({ load: ['contingente', performance.now() - start] });
        this.log(offer ? 'p1' : 'sin_oferta');
      },
      error: (error: unknown) => {
        if (isHandled(error)) return;
        void this.analytics.report({ error });
        this.log('eg_p1');
        this.openError(true);
      },
    });
  }

  private stop(found: RestrictionsReply): void {
    const reason = mapRestrictionResult(found).pendingTypeDesc as StopperReason;
    void this.stopperService.openHomeStopper(reason, 'upselling', found);
  }

  private follow(end: OrderEnd): void {
    this.form.isPending.set(false);
    if (end.as === 'unanswered' && end.inFlight && end.isEarlier)
      return this.stop({ orders: [{ type: 3, uniqueCode: end.code }] });
    if (hasArrived(end)) {
      this.code.set(knownCode(end.code));
      this.step.set('sent');
      return this.log('p3', {});
    }
    this.log('eg_p3', this.about(null));
    // after a failure the customer can go back to the filled form; a request that may have arrived must not be repeated
    this.openError(false, end.as === 'failed' ? { back: ADDRESS } : undefined);
  }

  private openError(replaceUrl: boolean, state?: StoreErrorState): void {
    void this.router.navigate([MainRoutes.store, 'store-error', 'upselling'], {
      replaceUrl,
      state,
    });
  }

  private log(event: string, about: Details = this.about(this.offer())): void {
    const name = `capl_hogar_acotada_${event}`;
    void this.analytics.report({ firebaseFlow: [name, { tecnologia_origen: true }, about] });
  }

  /** Details of an event: the offer, or the home that has none. */
  private about(offer: CatalogueOffer | null | undefined) {
    const { product, customer } = this;
    return {
      tipo_documento: customer?.documentType,
      correo: customer?.email,
      ...(offer
        ? {
            precio: offer.productPriceWithTax,
            producto: offer.productName,
            bono: offer.bonos?.length ? 'SI' : 'NO',
            descuento: offer.discounts?.[0]?.discountAmountWithTax ?? 0,
            tipo_migracion: 'UP',
            ...(product && getMigrationDimensions(product, offer, false, true)),
          }
        : { numero_cliente: product?.identifier, tipo_producto: product?.productType }),
    };
  }
}
