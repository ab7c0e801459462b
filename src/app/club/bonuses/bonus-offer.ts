import { computed, Directive, inject, input, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, EMPTY, merge, Observable, tap, Unsubscribable } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { isHandled } from '../../core/api/handled-error';
import { recordReply } from '../../core/api/record-reply';
import { ContentService } from '../../core/content.service';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { SendingService } from '../../core/sending.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { BonoEligibilityResponse, BonoItem, BonusLine } from '../bonus-records';
import { BonusRedemptionService, RedemptionOutcome } from '../bonus-redemption.service';
import { BonusRequestsService } from '../bonus-requests.service';
import { startClock } from '../club-clock';
import { BonoCardItem } from './bono-nativo-card-benefit.component';
import { bonusLine, buildBonoAdditionalData } from './bonus-line';
import { BonusResultName } from './bonus-results';
import { RedeemedBonusService } from './redeemed-bonus.service';

/** Event for the engagement service: the page has opened. */
const OPENED = 'pantalla1_beneficios_zelkoran';

const eligibilityRequest = (line: BonusLine, { valorDeuda }: SelectedProduct) => ({
  ...line,
  debtStatus: valorDeuda,
});

type CodeResults = Readonly<Record<string, BonusResultName>>;

/** Reasons why a line gets no bonus. */
export const REASONS = {
  '1280': 'stp/none',
  '1281': 'stp/top-speed',
  '1282': 'stp/not-included',
  '1284': 'stp/debt',
} as const;

/** Base of both pages that offer a line its bonuses: asks for them, and redeems the chosen one. */
@Directive()
export abstract class BonusOffer {
  /** Query parameter: the number of a line of the bundle. */
  readonly mobile = input<string>();

  protected abstract readonly isPrepaid: boolean;
  /** Result pages for a line without an offer, by the code of the reply; "0" stands for an empty list. */
  protected abstract readonly resultOfCode: CodeResults;
  protected abstract logo(index: number, isChosen: boolean): string;

  protected readonly analytics = inject(AnalyticsService);
  protected readonly nav = inject(NavController);
  private readonly requests = inject(BonusRequestsService);
  private readonly redemption = inject(BonusRedemptionService);
  private readonly sending = inject(SendingService);
  private readonly redeemed = inject(RedeemedBonusService).bonus;
  private readonly content = inject(ContentService);
  private readonly productService = inject(ProductService);
  private readonly cover = coverBelowHeader();
  private readonly goHome = goHome();

  /** Line that gets the bonus. Each visit sets a new object, but coming back from the terms is no new visit. */
  protected readonly line = signal<BonusLine | null>(null);
  protected readonly bonuses = signal<readonly BonoItem[] | null>(null);
  private readonly index = signal<number | null>(null);
  protected readonly chosen = computed(() => this.bonuses()?.[this.index() ?? -1]);
  /** Texts of the chosen bonus; before a choice those of the first one. */
  protected readonly detail = computed(() => (this.chosen() ?? this.bonuses()?.[0])?.detail ?? {});
  protected readonly cards = computed(() =>
    (this.bonuses() ?? []).map(({ detail, description }, i): BonoCardItem => {
      const selected = i === this.index();
      return {
        name: detail?.detailQuantity ?? description ?? '',
        description: detail?.detailDescription ?? '',
        logoUrl: this.logo(i, selected),
        selected,
      };
    }),
  );
  protected readonly imageUrl = signal('assets/icon/svg/ico_regalo_prepago.svg');

  constructor() {
    whileInView(() => this.enter());
  }

  /** Chooses a bonus. A tap on the chosen one keeps it. */
  protected choose(index: number): void {
    this.index.set(index);
  }

  protected redeem(email: string | null, waitsForOrders: boolean): void {
    const bonus = this.chosen();
    const line = this.line();
    const product = this.productService.selectedProduct.current;
    if (!bonus || !line || !product) return;
    const tellTime = startClock(this.analytics, 'spinner 2 beneficios', 'spinner2_beneficios');
    const redeem = () =>
      this.redemption.redeem(
        bonus,
        eligibilityRequest(line, product),
        { email, additionalData: buildBonoAdditionalData(product) },
        { waitsForOrders },
      );
    this.sending
      .run(redeem)
      .pipe(
        tap({
          next: (outcome) => this.end(outcome, bonus),
          error: (error: unknown) => this.fail('redemption', error),
        }),
      )
      .subscribe({ next: tellTime, error: tellTime });
  }

  /** Page that confirms a redeemed bonus, and the name that it shows. */
  protected abstract confirmation(bonus: BonoItem): { page: BonusResultName; name: string };

  protected show(page: BonusResultName): void {
    void this.nav.navigateForward(`/intranet/summary/benefits/${page}`, { replaceUrl: true });
  }

  private enter(): Unsubscribable | undefined {
    const product = this.productService.selectedProduct.current;
    const line = product && bonusLine(product, this.mobile());
    if (!line) {
      void this.goHome();
      return undefined;
    }
    if (this.bonuses() && line.publicId === this.line()?.publicId) return undefined;
    this.line.set(line);
    this.bonuses.set(null);
    this.index.set(null);
    return merge(this.getPicture(), this.getBonuses(line, product)).subscribe();
  }

  private getPicture(): Observable<unknown> {
    return this.content.getStorage<{ prepagoUrl?: string } | null>(0, 'BONO_PREP_IMG').pipe(
      recordReply(),
      tap((banner) => banner?.prepagoUrl && this.imageUrl.set(banner.prepagoUrl)),
      catchError(() => EMPTY), // the picture of a gift stays
    );
  }

  private getBonuses(line: BonusLine, product: SelectedProduct): Observable<unknown> {
    void this.analytics.report({
      gtm: ['pageview', 'view', 'spinner 1 beneficios'],
      swrve: this.isPrepaid ? OPENED : undefined, // prepaid lines report it even when nothing is on offer
    });
    const start = performance.now();
    const tellTime = startClock(this.analytics, 'spinner 1 beneficios', 'spinner1_beneficios');
    return this.cover(this.requests.serviceBonoNat(eligibilityRequest(line, product))).pipe(
      tap({
        next: (reply) => this.answered(reply, String(performance.now() - start)),
        error: (error: unknown) => this.fail('offer', error),
      }),
      tap({ next: tellTime, error: tellTime }), // the reports expect the loading time after the result
      catchError(() => EMPTY),
    );
  }

  private answered(reply: BonoEligibilityResponse | null, tiempo_carga: string): void {
    const { responseCode = '', responseData } = reply ?? {};
    const list = responseCode === '0' ? responseData?.bonoList : [];
    const page = Object.hasOwn(this.resultOfCode, responseCode) && this.resultOfCode[responseCode];
    if (!Array.isArray(list) || (!list.length && !page)) return this.fail('offer');
    if (page && !list.length) return this.show(page);
    this.bonuses.set(list);
    if (list.length === 1 && !this.isPrepaid) this.index.set(0); // nothing to choose from
    void this.analytics.report({
      gtm: ['pageview', 'view', 'beneficios zelkoran p1'],
      swrve: this.isPrepaid ? undefined : OPENED,
      firebaseBasic: ['view_paso1_beneficios', { tiempo_carga }],
    });
  }

  private end(outcome: RedemptionOutcome, bonus: BonoItem): void {
    if (outcome === 'blocked') return this.show('stp/order');
    if (outcome === 'unsure') return this.show('stp/unsure');
    const { page, name } = this.confirmation(bonus);
    const { detailQuantity = '', detailDescription = '', detailDuration = '' } = bonus.detail ?? {};
    const dimension8 = this.isPrepaid ? detailQuantity : `${detailQuantity} ${detailDescription}`;
    const tipo_beneficio = detailQuantity;
    void this.analytics.report({
      gtm: ['beneficios', 'click', 'activar', { dimension8 }],
      firebaseBasic: this.isPrepaid
        ? undefined
        : ['beneficios_activar_p1_click', { tipo_beneficio }],
    });
    this.redeemed.set({ name, duration: detailDuration, description: bonus.description ?? '' });
    this.show(page);
  }

  private fail(step: 'offer' | 'redemption', error?: unknown): void {
    if (!isHandled(error)) this.show(`${this.isPrepaid ? 'prepago-error' : 'error'}/${step}`);
  }
}
