import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { onBackKey } from '../../../core/back-key';
import { MainRoutes } from '../../../core/constants/main-routes';
import { CustomerService } from '../../../core/customer/customer.service';
import { focusSteps } from '../../../core/focus-steps';
import { goHome } from '../../../core/go-home';
import { onePageBack } from '../../../core/navigation/one-page-back';
import { RouterService } from '../../../core/navigation/router.service';
import { numberOf } from '../../../core/products/number-of';
import { isBundleProduct, ProductTypes } from '../../../core/products/product-types';
import { ProductService } from '../../../core/products/product.service';
import { visitsHaveNoDate } from '../../../core/start-up/noted-settings';
import { StorageService } from '../../../core/storage/storage.service';
import { AppointmentData, SelectedOffer } from '../../../orders/catalogue/selected-offer';
import { ChosenOffersService } from '../../../orders/chosen-offers.service';
import { hasArrived, OrderEnd } from '../../../orders/order.service';
import { saleSummary } from '../../../orders/sale-summary';
import { HeaderComponent } from '../../../shared/header/header.component';
import { EmailFieldComponent } from '../../../shared/inputs/email-field.component';
import { PhoneFieldComponent } from '../../../shared/inputs/phone-field.component';
import { TermsBoxComponent } from '../../../shared/inputs/terms-box.component';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { SelectDesignComponent } from '../../../shared/select/select-design.component';
import { offerAdviser } from '../../parts/adviser.service';
import { getShortName } from '../../parts/plan-descriptions';
import { StopperService } from '../../stoppers/stopper.service';
import { MOBILE_NUMBER, VisitPickerComponent } from '../../visit/visit-picker.component';
import { CampaignEventNames } from '../campaign-events';
import { campaignFilter, CampaignLabels } from '../campaigns';
import { HogarService } from '../hogar.service';
import { getMigrationDimensions } from '../migration-dimensions';
import {
  flowOfOffer,
  giftOf,
  OfferShortNames,
  planPrice,
  productIdFromComponents,
} from '../offer-texts';
import { PlanStepEvents } from '../plan-step-events.service';
import { SmallerHomePlanService } from '../smaller-home-plan.service';
import { HomePlanOrderService, STEP_CODES } from './home-plan-order.service';

const SHIFTS = ['Turno mañana - De 9am a 2pm', 'Turno tarde - De 2pm a 6pm'] as const;
const REASONS = ['Económico', 'Otro'] as const;

/** Shows the new plan beside the present one, asks for the data that the order needs, and sends the order. */
@Component({
  selector: 'app-resumen-nuevo-plan',
  imports: [
    EmailFieldComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    PhoneFieldComponent,
    ReactiveFormsModule,
    SelectDesignComponent,
    SolesPipe,
    TermsBoxComponent,
    VisitPickerComponent,
  ],
  templateUrl: './summary.page.html',
  styleUrls: ['../plan-facts.scss', './summary.page.scss'],
  host: { class: 'ion-page' },
})
export class HomePlanSummaryPage implements OnInit {
  /** Route parameter: the campaign of the plan, or "upselling". */
  readonly filter = input('');

  private readonly nav = inject(NavController);
  private readonly onePageBack = onePageBack();
  private readonly goHome = goHome();
  private readonly router = inject(RouterService);
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly orders = inject(HomePlanOrderService);
  private readonly smallerPlan = inject(SmallerHomePlanService);
  private readonly stopperService = inject(StopperService);
  private readonly hogarService = inject(HogarService);
  private readonly analytics = inject(AnalyticsService);
  private readonly events = inject(PlanStepEvents);
  private readonly customer = inject(CustomerService).selectedCustomer.current;

  protected readonly product = this.productService.selectedProduct.current;
  protected readonly isBundle = isBundleProduct(this.product);
  protected readonly campaign = computed(() => campaignFilter(this.filter()));
  protected readonly isFibreMove = computed(() => this.campaign() === 'fibra');
  /** Offer to order. The page adds the customer's entries to it. */
  protected readonly offer: SelectedOffer | null = this.chosenOffers.selectedOfferUpselling.current;
  protected readonly sale = saleSummary(() => !!this.offer, this.goHome);

  protected readonly line = this.isBundle ? 'Zelkoran Total' : numberOf(this.product, '');
  protected readonly currentName = getShortName(this.product?.productID);
  protected readonly newName = this.shortName();
  protected readonly price = this.offer && planPrice(this.offer);
  protected readonly gift = this.offer && giftOf(this.offer);

  protected readonly needsVisit = !!this.offer?.moreDetails?.needsScheduling;
  protected readonly isSmaller = computed(() =>
    this.isBundle
      ? this.campaign() === 'upselling' && this.offer?.offerType === 'DOWN'
      : this.offer?.gradeType !== 'UP',
  );
  /** True when the customer cannot book a date: the technician then comes within a few days. */
  private readonly hasNoCalendar = computed(
    () => this.isSmaller() || visitsHaveNoDate(this.storage),
  );
  protected readonly asksShift = computed(() => this.needsVisit && this.hasNoCalendar());
  protected readonly missingSpeed =
    Number(this.product?.commercialInternetSpeed ?? 0) -
    Number(this.offer?.moreDetails?.internetDownloadSpeed ?? 0);

  protected readonly shifts = SHIFTS;
  protected readonly reasons = REASONS;
  protected readonly shift = signal('');
  protected readonly reason = signal('');
  protected readonly cellPhone = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(MOBILE_NUMBER)],
  });
  protected readonly hasCalendarView = signal(false);
  private readonly phoneStatus = toSignal(this.cellPhone.statusChanges, {
    initialValue: this.cellPhone.status,
  });
  protected readonly isComplete = computed(
    () =>
      this.sale.hasEmail() &&
      this.phoneStatus() === 'VALID' &&
      (!this.isSmaller() || !!this.reason()) &&
      (!this.asksShift() || !!this.shift()),
  );

  constructor() {
    focusSteps(this.hasCalendarView);
    offerAdviser(() => {
      const { offer, product: selectedProduct, customer: selectedCustomer } = this;
      const isDown = offer?.gradeType === 'DOWN';
      return isDown
        ? { fromHogar: true, selectedProduct, selectedCustomer, selectedOffer: offer }
        : null;
    });
    onBackKey((next) => {
      if (this.hasCalendarView()) this.hasCalendarView.set(false);
      else next();
    });
  }

  ngOnInit(): void {
    const { offer } = this;
    if (!offer) return;
    if (this.campaign() !== 'upselling') offer.offerProductPrice = offer.productPriceWithTax;
    if (!this.isFibreMove()) offer.productShortName = this.newName;
    this.report('pageview', ['pageview', 'view', 'Paso 2 - Migra']);
    this.hogarService.setAdjustTag(this.campaign(), 'resume', 'view');
  }

  protected goBack(): void {
    if (this.hasCalendarView()) this.hasCalendarView.set(false);
    else void this.onePageBack().then((hasPage) => hasPage || this.goHome());
  }

  protected chooseShift(shift: string): void {
    this.shift.set(shift);
    const isMorning = shift === SHIFTS[0];
    const label = isMorning ? 'Turno mañana' : 'Turno tarde';
    this.report('turnoSelected', ['Migracion', 'click', label], isMorning ? '_am' : '_pm');
  }

  protected tick(isTicked: boolean): void {
    this.sale.isAccepted.set(isTicked);
    this.report('checkBox', ['Migracion', 'click', 'checkbox']);
  }

  protected openTerms(): void {
    this.hogarService.setAdjustTag(this.campaign(), 'contract', 'view');
    this.report('tyc', ['Migracion', 'click', 't&c']);
    this.sale.askTerms();
    void this.router.navigate([MainRoutes.store, 'store-contract', 'upselling']);
  }

  protected schedule(): void {
    this.reportSchedule();
    if (this.hasNoCalendar()) return void this.submit();
    this.hogarService.setAdjustTag(this.campaign(), 'resume', 'button');
    this.hasCalendarView.set(true);
  }

  /** Sends the order. `visit` is the customer's choice in the calendar; null without a calendar. */
  protected async submit(visit: AppointmentData | null = null): Promise<void> {
    const { offer, product, customer, sale } = this;
    if (!offer || !product || !customer || !this.isComplete() || sale.isPending()) return;
    sale.isPending.set(true);
    const called = visit && !visit.withAppoitment ? visit.cellPhone : undefined;
    offer.formData = {
      motiveSelected: this.reason(),
      email: sale.email.value,
      cellPhone: called ?? this.cellPhone.value,
      ...(this.asksShift() && { turnoSelected: this.shift() }),
    };
    if (!this.needsVisit) this.report('buttonContinuar', ['Migracion', 'click', 'contratar']);
    if (this.isSmaller() && !(await this.confirmSmaller(offer))) return sale.isPending.set(false);
    const isWithin = this.needsVisit && this.hasNoCalendar();
    const appointment: AppointmentData | null = isWithin
      ? { withAppoitment: false, motive: 'downsell' }
      : visit;
    sale.send(
      () => this.orders.order({ product, offer, filter: this.campaign(), appointment }),
      { text: 'Estamos procesando tu solicitud' },
      (end) => this.follow(end),
    );
  }

  protected failVisit(): void {
    void this.stopperService.openHomeStopper('error', this.campaign());
  }

  /** Opens the result in place of this page: back must not return to a sent order. */
  private follow(end: OrderEnd): void {
    const filter = this.campaign();
    if (end.as === 'unanswered' && end.inFlight && end.isEarlier) {
      const orders = [{ type: 3, uniqueCode: end.code }];
      return void this.stopperService.openHomeStopper('pending_migracion', filter, { orders });
    }
    if (hasArrived(end)) {
      const page = `/${MainRoutes.store}/store-hogar/confirmation-migra`;
      return void this.nav.navigateForward([page, filter], { replaceUrl: true });
    }
    const step = end.as === 'failed' ? end.step : 'sale';
    const code = filter === 'upselling' ? undefined : STEP_CODES[step];
    void this.stopperService.openHomeStopper('error', filter, { code });
  }

  private confirmSmaller(offer: SelectedOffer): Promise<boolean> {
    return this.smallerPlan.confirm('¿Estás seguro que deseas cambiar de plan?', {
      product: this.product!,
      offer,
      firebasePayload: flowOfOffer(offer, this.storage),
    });
  }

  private shortName(): string {
    const { components = [], productName = '' } = this.offer ?? {};
    const kind = productIdFromComponents(components);
    if (!this.isBundle) return OfferShortNames[kind ?? 0] ?? productName;
    // only bundles with three home services have a short name
    return (kind === ProductTypes.TRIO && OfferShortNames[ProductTypes.TRIO_JX]) || productName;
  }

  private reportSchedule(): void {
    const { offer, product } = this;
    if (!offer || !product) return;
    const label = CampaignLabels[this.campaign()];
    const event = label ? `p2_agrega_${label}_agendar` : 'migra_hogar_COM_click_agendar';
    const flow = {
      tecnologia_destino: offer.moreDetails?.internetTechnology,
      producto: offer.productName,
    };
    const change = getMigrationDimensions(product, offer, false, true);
    void this.analytics.report({ firebaseFlow: [event, flow, change] });
  }

  private report(
    key: 'pageview' | 'turnoSelected' | 'checkBox' | 'tyc' | 'buttonContinuar',
    tag: readonly [string, string, string],
    end = '',
  ): void {
    const filter = this.campaign();
    const { resume } = CampaignEventNames[filter];
    if (this.offer)
      this.events.report(filter, this.offer, {
        name: resume[key] + end,
        tag,
        hasComparison: resume.hasComparison,
      });
  }
}
