import {
  afterNextRender,
  inject,
  Injectable,
  Injector,
  runInInjectionContext,
} from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject, Observable } from 'rxjs';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { GtmDimensions } from '../core/analytics/gtm.service';
import { loadTime } from '../core/analytics/load-time';
import { pathOf } from '../core/analytics/navigation-observability.service';
import { listOf } from '../core/api/record-reply';
import { MainRoutes } from '../core/constants/main-routes';
import { SessionEvents } from '../core/session/session-events';
import { LmaPage, lmaAddress } from './addresses';
import { Answer, answerOf, checkPlan } from './answer';
import { FlowRecord } from './flow-record.service';
import { LmaBackEnd } from './lma-back-end.service';
import { LmaAffiliates, LmaOffer, LmaStatusReply } from './lma-records';
import {
  isNotice,
  isRefusalOutcome,
  isResultOutcome,
  Notice,
  Outcome,
  ShownOutcome,
} from './outcomes';

/** Opens the next page of the additional lines, by the outcome of each answer, and reports events. */
@Injectable({ providedIn: 'root' })
export class LmaFlow {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly injector = inject(Injector);
  private readonly analytics = inject(AnalyticsService);
  private readonly record = inject(FlowRecord);
  private readonly backEnd = inject(LmaBackEnd);

  /** Outcome that the page for results or the page for refusals shows. It can change while the page shows. */
  readonly outcome$ = new BehaviorSubject<ShownOutcome | null>(null);
  private notice: Notice | null = null;

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      this.outcome$.next(null);
      this.notice = null;
    });
  }

  /** Asks whether the holder may add a line; "next" means yes. */
  checkHolder(): Observable<Answer> {
    this.record.keep({ way: undefined }); // it was for the last line; the next one begins here
    return answerOf('validateCustomer', this.backEnd.validateInfo(this.record.holderFields()));
  }

  /** Asks for the discounted plan. Its regular price is needed, too: a line that leaves the bundle pays it. */
  offer(): Observable<Answer<LmaOffer>> {
    return answerOf('getOffer', this.backEnd.getInfoPlan(), (offer) =>
      checkPlan(offer?.plan, offer?.priceOffer, offer?.price),
    );
  }

  /** Asks for the lines that have joined, and the invitations. */
  lists(): Observable<Answer<LmaStatusReply<LmaAffiliates>>> {
    const { documentNumber, documentType } = this.record.holderFields();
    const reply$ = this.backEnd.listaConsulta({ documentNumber, documentType });
    return answerOf('affiliates', reply$, (body) => [
      listOf(body?.response?.pendientes),
      listOf(body?.response?.afiliados),
    ]);
  }

  /** Opens the page for an outcome; "next" opens the choice of a line. */
  async open(outcome: Outcome | undefined, { replaceUrl = false } = {}): Promise<void> {
    if (!outcome) return;
    const address = outcome === 'unknown' ? MainRoutes.unknown_order : lmaAddress(pageOf(outcome));
    if (outcome === 'error') this.record.keep({ errorBack: pathOf(this.router.url) });
    else if (isNotice(outcome)) this.notice = outcome;
    else if (isResultOutcome(outcome) || isRefusalOutcome(outcome)) this.outcome$.next(outcome);
    // the page shows already, and now shows the new outcome
    if (pathOf(this.router.url) === address) return;
    await this.nav.navigateForward(address, { replaceUrl });
  }

  /** Leads back to the flow's home, or to its list of lines, in place of the page. */
  async backTo(page: 'home' | 'affiliates'): Promise<void> {
    await this.nav.navigateForward(lmaAddress(page), {
      replaceUrl: true,
      animationDirection: 'back',
    });
  }

  /** Returns the notice for the list of lines, and forgets it. */
  takeNotice(): Notice | null {
    const { notice } = this;
    this.notice = null;
    return notice;
  }

  /** Forgets an outcome when its page is left. */
  forgetOutcome(shown: ShownOutcome | null): void {
    // the next outcome may have replaced it already
    if (this.outcome$.value === shown) this.outcome$.next(null);
  }

  tell(category: string, action: string, label: string, more?: GtmDimensions): Promise<void> {
    const dimensions = { ...this.dimensions(), ...more };
    return this.analytics.report({ gtm: [category, action, label, dimensions] });
  }

  /** Reports that a page has come into view: its name, and how long it takes to show, unless `time` is null. */
  tellView(
    name: string,
    view: GtmDimensions = {},
    { time = view, unit }: { time?: GtmDimensions | null; unit?: string } = {},
  ): void {
    void this.tell('pageview', 'view', name, view);
    if (!time) return;
    const tellTime = runInInjectionContext(this.injector, loadTime);
    afterNextRender(() => void tellTime(name, { ...this.dimensions(), ...time }, unit), {
      injector: this.injector,
    });
  }

  /** Dimension for the way to add a line that was chosen last. */
  way(more = ''): GtmDimensions {
    return { dimension5: (this.record.current.way ?? '') + more };
  }

  private dimensions(): GtmDimensions {
    return {
      dimension1: this.record.holderFields().documentNumber,
      dimension2: 'zelkoran total',
      dimension3: this.record.holderFields().phoneJX,
    };
  }
}

function pageOf(outcome: Outcome): LmaPage {
  if (outcome === 'next') return 'affiliate_line';
  if (isResultOutcome(outcome)) return 'success';
  if (isRefusalOutcome(outcome)) return 'empty';
  return isNotice(outcome) ? 'affiliates' : 'error';
}
