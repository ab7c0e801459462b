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
import { HeaderComponent } from '../../shared/header/header.component';
import { MENU } from '../addresses';
import { AdviserCardComponent } from '../adviser-card.component';
import { SummaryFilingService } from '../filing/summary-filing.service';
import { RequestAnalyticsService } from '../request-analytics.service';
import { summaryKind } from '../kinds/summary-kinds';
import { SummaryRequest, RequestRecordsService } from '../request-records.service';
import { tipoBaja } from '../scope-labels';

/** Shows a request once more, and sends it when the customer has confirmed it. */
@Component({
  selector: 'app-assistance-request-summary',
  imports: [AdviserCardComponent, HeaderComponent, IonButton, IonContent, IonFooter],
  templateUrl: './summary.page.html',
  styleUrl: './summary.page.scss',
  host: { class: 'ion-page' },
})
export class RequestSummaryPage {
  /** Route parameters. They do not change the request, which comes from the form. */
  readonly type = input.required<string>();
  readonly cancellationType = input('');

  private readonly router = inject(Router);
  private readonly filing = inject(SummaryFilingService);
  private readonly chatbotService = inject(ChatbotService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly records = inject(RequestRecordsService);

  protected readonly home = `/${MainRoutes.home}`;
  protected readonly request = signal<SummaryRequest | null>(null);
  private readonly kind = computed(() => summaryKind(this.request()!));
  protected readonly isConfirmed = signal(false);
  protected readonly rows = computed(() => this.kind().rows(this.request()!, todayInLima()));
  protected readonly note = computed(() => this.kind().note);
  protected readonly consent = computed(() => this.kind().consent);
  protected readonly hasOffer = computed(() => this.kind().hasOffer?.(this.request()!));

  constructor() {
    whileInView(() => {
      const request = this.records.summary.current;
      // nothing to send here: another request was begun since, or this one was sent
      if (request?.type !== this.type()) void this.router.navigateByUrl(MENU, { replaceUrl: true });
      else if (request !== this.request()) {
        this.request.set(request);
        this.isConfirmed.set(false);
        this.kind().events.viewed(request, this.analytics);
      }
    });
  }

  protected confirm(isConfirmed: boolean): void {
    this.isConfirmed.set(isConfirmed);
    this.kind().events.ticked?.(this.request()!, this.analytics, isConfirmed);
  }

  protected onNavigateToConfirmation(): void {
    const request = this.request()!;
    this.kind().events.sent(request, this.analytics);
    this.filing.file(request);
  }

  protected goToWhatsapp(): void {
    this.analytics.push('bajas', 'click', 'saber mas', {
      dimension5: this.request()?.product.productName,
    });
    this.analytics.log('bajas_click_saber_mas_p4', {
      tipo_baja: tipoBaja(this.request()!.scope),
    });
    this.chatbotService.setMessageData(WhatsappMessageTexts.SPECIAL_OFFER);
    void this.router.navigateByUrl('/intranet/chatbot', { replaceUrl: true });
  }
}
