import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { takeUntil, Unsubscribable } from 'rxjs';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { ObservabilityAttributeKeys as Keys } from '../../../core/analytics/observability-attributes';
import { isHandled } from '../../../core/api/handled-error';
import { pageLeft, whileInView } from '../../../core/in-view';
import { ModalOpenerService } from '../../../core/modal/modal-opener.service';
import { formatAreaCodeIdentifier } from '../../../core/products/fixed-line';
import { isBundleProduct } from '../../../core/products/product-types';
import { ProductService } from '../../../core/products/product.service';
import { coverBelowHeader } from '../../../core/spinner/below-header';
import { StorageService } from '../../../core/storage/storage.service';
import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { ChosenOffersService } from '../../../orders/chosen-offers.service';
import { PreSaleRecordService } from '../../../orders/pre-sale/pre-sale-record.service';
import { PreSaleFailure } from '../../../orders/pre-sale/pre-sale.service';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { NoPlansComponent } from '../../parts/no-plans.component';
import { PlanDictionary } from '../../parts/plan-dictionary';
import { PlanFiltersComponent } from '../../parts/plan-filters.component';
import { pendingOrderMessage } from '../../stoppers/pending-order-messages';
import { campaignOfferLabel } from '../campaigns';
import { inMbps } from '../offer-texts';
import { currentPlan, missingSpeed } from './current-plan';
import { HomePlans, HomePlansService } from './home-plans.service';
import { HomePlanCardComponent } from './plan-card.component';
import { noticeOf, PlanListEvents } from './plan-list-events.service';
import { PlanOrderNoticeComponent } from './plan-order-notice.component';
import { PlanSummaryOpener } from './plan-summary-opener.service';
import { Segment, segmentsFor, shownOffers, offersIn } from './segments';

/**
 * Lists the plans that a home or a bundle can change to, and opens the summary of the chosen plan. It loads the plans
 * itself, under a cover that leaves the page's header free.
 */
@Component({
  selector: 'app-home-plans',
  imports: [
    HomePlanCardComponent,
    IonButton,
    NoPlansComponent,
    PlanFiltersComponent,
    PlanOrderNoticeComponent,
    SolesPipe,
  ],
  templateUrl: './home-plans.component.html',
  styleUrl: './home-plans.component.scss',
})
export class HomePlansComponent {
  /** Service that a campaign's link offers to the home: "internet" or "tv". */
  readonly filter = input<string>();
  /**
   * Emits when loading has failed: "preSale" before the catalogue was asked, "offers" afterwards. The page around this
   * component then opens another page.
   */
  readonly failed = output<'preSale' | 'offers'>();

  private readonly service = inject(HomePlansService);
  private readonly record = inject(PreSaleRecordService);
  private readonly productService = inject(ProductService);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly storage = inject(StorageService);
  private readonly summaryOpener = inject(PlanSummaryOpener);
  private readonly modals = inject(ModalOpenerService);
  private readonly events = inject(PlanListEvents);
  private readonly analytics = inject(AnalyticsService);
  private readonly cover = coverBelowHeader();
  private readonly left = pageLeft();

  protected readonly plans = signal<HomePlans | null>(null);
  protected readonly product = signal(this.productService.selectedProduct.current);
  protected readonly segment = signal<Segment | ''>('');
  protected readonly chosen = signal<CatalogueOffer | null>(null);

  protected readonly inMbps = inMbps;
  protected readonly isBundle = computed(() => isBundleProduct(this.product()));
  protected readonly current = computed(() => {
    const product = this.product();
    return product && currentPlan(product);
  });
  protected readonly segments = computed(() => {
    const [product, current] = [this.product(), this.current()];
    return product && current ? segmentsFor(this.plans()?.offers ?? [], product, current) : [];
  });
  private readonly inSegment = computed(() => {
    const [segment, product] = [this.segment(), this.product()];
    return segment && product ? offersIn(segment, this.plans()?.offers ?? [], product) : [];
  });
  private readonly hasMatch = computed(() => this.inSegment().length > 0);
  protected readonly offers = computed(() => this.shownIn(this.segment()));
  /** True when the chosen offer can be ordered; offers of the app's database are only for information. */
  protected readonly canBuy = computed(
    () => !this.plans()?.isBlocked && this.chosen()?.origin === 'motor',
  );
  protected readonly planLine = computed(() => {
    const [product, current] = [this.product(), this.current()];
    if (!product || !current) return '';
    const number = formatAreaCodeIdentifier(product.department, product.identifier);
    return this.isBundle() ? current.namePlan : `${current.namePlan.split(' ')[0]} ${number}`;
  });

  constructor() {
    whileInView(() => {
      // the list stays for as long as its offers can be ordered; what has blocked them may be over now
      const plans = this.plans();
      if (plans && !plans.isBlocked && this.record.isLast(plans.results)) return undefined;
      return this.load();
    });
  }

  protected slower({ gradeType, offerMoreDetail }: CatalogueOffer): number {
    const current = this.current();
    return current && gradeType === 'DOWN' && offerMoreDetail?.internetDownloadSpeed
      ? missingSpeed(current, offerMoreDetail.internetDownloadSpeed)
      : 0;
  }

  protected segmentChanged(name: Segment): void {
    this.apply(name);
    void this.events.tell('click', `filtro - ${name}`, this.events.productName);
    this.events.log(`migra_hogar_filtro_${name}`);
  }

  /** Chooses an offer, by a tap anywhere on its card. */
  protected preSelectedOffer(offer: CatalogueOffer): void {
    const name = PlanDictionary[offer.keyOfferMap ?? '']?.name;
    void this.events.tellOffer('click', 'oferta', offer, name);
    this.events.logOffer('migra_hogar_COM_click_oferta', offer);
    this.chosen.set(offer);
  }

  protected moreDetail(offer: CatalogueOffer, isOpen: boolean): void {
    // analytics use these two names the wrong way round
    const event = isOpen ? 'migra_hogar_click_ver_menos' : 'migra_hogar_click_ver_mas';
    this.events.logOffer(event, offer, false);
  }

  /** Compares an offer with the customer's own plan. The customer can order the offer there. */
  protected async goToPlanDetail(offer: CatalogueOffer): Promise<void> {
    const [plans, product] = [this.plans(), this.product()];
    if (!plans || !product) return;
    this.chosen.set(offer);
    this.chosenOffers.setSelectedPlanDetailStore({
      plan: offer,
      validationOrdenDeuda: plans.verdict,
      canBuy: this.canBuy(),
    });
    if (offer.origin !== 'db')
      void this.analytics.report({ click: ['Comparador de ofertas', 'CARD'] });
    this.events.logOffer('view_paso_comparador_migra_hogar_COM', offer);
    void this.events.tellOffer('click', 'comparar con mi plan', offer);
    void this.events.tellOffer('view', 'Comparador - migra hogar', offer);
    const { PlanComparisonComponent } = await import('./plan-comparison.component');
    const modal = await this.modals.open('Comparar plan', PlanComparisonComponent, {
      product,
      offer,
      verdict: plans.verdict,
      canOrder: this.canBuy(),
    });
    const { data } = await modal.onDidDismiss<boolean>();
    if (data === true) await this.order(offer, 'lo_quiero_comparador');
  }

  protected orderChosen(): void {
    const offer = this.chosen();
    if (!offer || !this.canBuy()) return;
    // a smaller plan is compared first, so that the customer sees what it takes away
    if (offer.offerType === 'DOWN') void this.goToPlanDetail(offer);
    else void this.order(offer, 'lo_quiero');
  }

  private load(): Unsubscribable {
    const product = this.productService.selectedProduct.current;
    this.product.set(product);
    this.plans.set(null);
    this.chosen.set(null);
    this.segment.set('');
    if (this.isBundle()) {
      this.events.log('view_spinner1_migra_hogar_COM');
      void this.events.tell('view', 'Paso 1 - Migra', this.events.origin);
    } else this.events.tellSearch();
    const plans$ = this.service.load(this.isBundle() ? 'bundlePlans' : 'store', new Date());
    const text = 'Estamos seleccionando los mejores planes para ti.';
    return this.cover(plans$, { text }).subscribe({
      next: (plans) => this.show(plans),
      error: (error: unknown) => {
        if (isHandled(error)) return;
        const isPreSale = error instanceof PreSaleFailure;
        if (this.isBundle() && !isPreSale) this.events.tellNoOffers();
        this.failed.emit(isPreSale ? 'preSale' : 'offers');
      },
    });
  }

  private show(plans: HomePlans): void {
    this.plans.set(plans);
    this.events.log('view_paso1_migra_hogar_COM');
    this.reportVerdict(plans);
    void this.events.tell('view', 'Paso 1 - Migra', this.events.origin);
    this.storage.removeData('nameShortOfferSelected');
    const segments = this.segments();
    const firstWith = (fits: (offer: CatalogueOffer) => boolean) =>
      segments.find((name) => this.shownIn(name).some(fits));
    // rather plans that can be ordered than those that only show for information
    const first = firstWith(({ origin }) => origin === 'motor') ?? firstWith(() => true);
    const segment = this.segmentOfFilter() ?? first ?? segments[0];
    if (segment !== undefined) this.apply(segment);
    plans.siteUpdated$.pipe(takeUntil(this.left)).subscribe((isUpdated) => {
      if (!isUpdated) this.failed.emit('offers');
    });
  }

  private shownIn(segment: Segment | ''): CatalogueOffer[] {
    const [plans, product] = [this.plans(), this.product()];
    if (!segment || !plans || !product) return [];
    return shownOffers(segment, plans.offers, product).filter(
      ({ keyOfferMap }) => PlanDictionary[keyOfferMap ?? ''],
    );
  }

  /** Segment for the campaign in `filter`; undefined without a filter, empty for an unknown one. */
  private segmentOfFilter(): Segment | '' | undefined {
    const [filter, product, current] = [this.filter(), this.product(), this.current()];
    if (!filter || !product || !current) return undefined;
    if (filter !== 'internet' && filter !== 'tv') return '';
    const { broadBand, tv } = current;
    return campaignOfferLabel(filter, product, !tv, !broadBand.isFiber) as Segment | '';
  }

  private apply(name: Segment | ''): void {
    this.segment.set(name);
    if (this.hasMatch()) return;
    this.events.log('view_no_coincidencias_migra_hogar_COM', true);
    void this.events.tell('aviso', 'No hay planes en esta categoria', this.events.productName);
  }

  private reportVerdict({ verdict, offers }: HomePlans): void {
    const { pendingType, deuda, uniqueCode } = verdict;
    if (!pendingType && !deuda) {
      void this.analytics.report({ swrve: 'flujo_migra' });
      if (offers.some(({ offerStatus }) => !offerStatus))
        void this.events.tell('aviso', noticeOf(3)[0], this.events.origin);
      return;
    }
    const [label, event] = noticeOf(pendingType);
    if (event) this.events.log(event, true);
    void this.events.tell('aviso', label, {
      ...this.events.origin,
      ...(pendingType && { dimension16: uniqueCode }),
    });
    if (!pendingType) return;
    const { title } = pendingOrderMessage(pendingType);
    const attributes = {
      [Keys.componentName]: 'PurchaseStopper',
      [Keys.componentText]: title,
      [Keys.componentType]: 'CARD',
      [Keys.actionType]: 'COMPONENT_LOAD',
    };
    void this.analytics.report({ action: ['load', attributes] });
  }

  private async order(offer: CatalogueOffer, from: 'lo_quiero' | 'lo_quiero_comparador') {
    if (!this.canBuy()) return;
    this.events.logOffer(`migra_hogar_click_${from}`, offer);
    void this.events.tellOffer('click', from, offer);
    await this.summaryOpener.open(offer);
  }
}
