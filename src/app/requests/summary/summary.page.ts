import { Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ChatbotService } from '../../core/chatbot.service';
import { WhatsappMessageTexts } from '../../core/constants/assistant-texts';
import { MainRoutes } from '../../core/constants/main-routes';
import { todayInLima } from '../../core/dates';
import { whileInView } from '../../core/in-view';
import { isBundleProduct } from '../../core/products/product-types';
import { HeaderComponent } from '../../shared/header/header.component';
import { MENU } from '../addresses';
import { AdviserCardComponent } from '../adviser-card.component';
import { suspensionDates } from '../build-request';
import { SuspensionDatesService } from '../calendar/suspension-dates.service';
import { isLate } from '../calendar/suspension-range';
import { SummaryFilingService } from '../filing/summary-filing.service';
import { RequestAnalyticsService } from '../request-analytics.service';
import { SummaryRequest, RequestRecordsService } from '../request-records.service';
import { scopeDimension, tipoBaja } from '../scope-labels';
import { suspensionEvents, suspensionOf } from '../suspension-events';
import { summaryRows } from './summary-rows';

const NOTES = {
  suspension: 'Tus servicios se suspenderán en la fecha indicada y no podrás cancelar tu solicitud',
  suspension2:
    'Tu servicio se suspenderá en la fecha indicada y si deseas reactivar tu servicio comunicate con nuestros canales de atención.',
  cancellation:
    'Ten en cuenta que tu servicio se dará de baja en 24 horas y no podrás cancelar tu solicitud',
};

/** What is going to be asked for. The customer confirms it, and it is filed. */
@Component({
  selector: 'app-assistance-request-summary',
  imports: [AdviserCardComponent, HeaderComponent, IonButton, IonContent, IonFooter],
  templateUrl: './summary.page.html',
  styleUrl: './summary.page.scss',
  host: { class: 'ion-page' },
})
export class RequestSummaryPage {
  /** Route parameters; what is filed comes from the form alone. */
  readonly type = input.required<string>();
  readonly cancellationType = input('');

  private readonly router = inject(Router);
  private readonly filing = inject(SummaryFilingService);
  private readonly chatbotService = inject(ChatbotService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly records = inject(RequestRecordsService);
  private readonly dates = inject(SuspensionDatesService);
  private readonly today = signal(todayInLima());

  protected readonly home = `/${MainRoutes.home}`;
  protected readonly request = signal<SummaryRequest | null>(null);
  protected readonly isSuspension = computed(() => this.request()?.type !== 'cancellation');
  protected readonly note = computed(() => NOTES[this.request()?.type ?? 'cancellation']);
  protected readonly isConfirmed = signal(false);
  /** The days that were confirmed had passed when it was to be sent. */
  protected readonly isOutdated = signal(false);
  protected readonly rows = computed(() => {
    const request = this.request();
    return request ? summaryRows(request, this.today()) : [];
  });
  /** An adviser may have a better idea than to leave. */
  protected readonly hasOffer = computed(
    () =>
      !this.isSuspension() &&
      this.request()?.scope === 'all' &&
      !isBundleProduct(this.request()?.product),
  );

  constructor() {
    whileInView(() => {
      const request = this.records.summary.current;
      // another request may have been begun since, or this one sent
      if (request?.type !== this.type() || request.isSent) {
        void this.router.navigateByUrl(MENU, { replaceUrl: true });
        return undefined;
      }
      if (request !== this.request()) {
        this.show(request);
        this.reportView(request);
      }
      return undefined;
    });
  }

  protected confirm(isConfirmed: boolean): void {
    this.isConfirmed.set(isConfirmed);
    this.isOutdated.set(false);
    if (isConfirmed && !this.isSuspension())
      this.analytics.log('bajas_click_confirmo', this.tipoBaja());
    const request = this.request()!;
    if (request.type !== 'suspension2') return;
    const { dimensions, periodo } = suspensionEvents(request);
    this.analytics.pushWithOrigin('suspension nuevo', 'click', 'checkbox 2', dimensions);
    this.analytics.log('suspension_click_confirmo', { periodo });
  }

  protected onNavigateToConfirmation(): void {
    const request = this.request()!;
    const before = this.today();
    this.today.set(todayInLima());
    if (this.holds(request, before)) {
      this.reportEnd(request);
      return this.filing.file(request);
    }
    this.isConfirmed.set(false);
    this.isOutdated.set(true);
    void this.chooseDates();
  }

  protected async chooseDates(): Promise<void> {
    const request = this.request()!;
    const range = request.rules && (await this.dates.ask(null, request.rules));
    if (!range || this.request() !== request) return;
    const next = { ...request, record: { ...request.record, ...suspensionDates(range) } };
    this.records.summary.store(next);
    this.show(next);
  }

  protected goToWhatsapp(): void {
    this.analytics.push('bajas', 'click', 'saber mas', {
      dimension5: this.request()?.product.productName,
    });
    this.analytics.log('bajas_click_saber_mas_p4', this.tipoBaja());
    this.chatbotService.setMessageData(WhatsappMessageTexts.SPECIAL_OFFER);
    void this.router.navigateByUrl('/intranet/chatbot', { replaceUrl: true });
  }

  private show(request: SummaryRequest): void {
    this.request.set(request);
    this.today.set(todayInLima());
    this.isConfirmed.set(false);
    this.isOutdated.set(false);
  }

  /** A summary may stay open for days. */
  private holds(request: SummaryRequest, before: Date): boolean {
    const today = this.today();
    return request.rules
      ? !isLate(suspensionOf(request), today, request.rules)
      : +today === +before;
  }

  private tipoBaja() {
    return { tipo_baja: tipoBaja(this.request()?.scope ?? 'all') };
  }

  private reportView(request: SummaryRequest): void {
    const { dimensions, periodo } = suspensionEvents(request);
    if (request.type === 'suspension2') {
      this.analytics.pushWithOrigin('pageview', 'view', 'SUSP - Paso 2', dimensions);
      this.analytics.log('view_paso2_suspension', { periodo });
      return;
    }
    const dimension14 = request.reason.motivo;
    if (request.type === 'cancellation')
      this.analytics.log('view_paso4_bajas_resumen', this.tipoBaja());
    this.analytics.pushWithOrigin('pageview', 'view', 'Baja - Resumen', {
      ...scopeDimension(request.scope),
      dimension14,
    });
    if (request.type === 'cancellation') return;
    this.analytics.log('view_paso2_suspension', { periodo });
    this.analytics.pushWithOrigin('pageview', 'view', 'Suspension paso - 2', dimensions);
  }

  private reportEnd(request: SummaryRequest): void {
    const { dimensions, periodo } = suspensionEvents(request);
    if (request.type !== 'cancellation') {
      const [category, label] =
        request.type === 'suspension'
          ? ['Suspension', 'Finalizar']
          : ['suspension nuevo', 'finalizar'];
      this.analytics.log('suspension_click_finalizar_p2', { periodo });
      this.analytics.pushWithOrigin(category, 'click', label, dimensions);
      return;
    }
    this.analytics.log('bajas_click_finalizar_p4', this.tipoBaja());
    const isBundle = isBundleProduct(request.product);
    const step = (isBundle ? 4 : 3) + (request.scope === 'partial' ? 1 : 0);
    this.analytics.pushWithOrigin(
      isBundle ? 'Baja jx' : 'Baja hogar',
      'click',
      `Paso ${step}-Finalizar`,
      { ...scopeDimension(request.scope), dimension14: request.reason.motivo },
    );
  }
}
