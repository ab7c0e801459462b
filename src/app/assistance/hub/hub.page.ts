import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import {
  catchError,
  EMPTY,
  map,
  merge,
  Observable,
  of,
  Subject,
  Subscription,
  switchMap,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { assistanceSettings } from '../../../environments/assistance';
import { links } from '../../../environments/links';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { tellLoadTime } from '../../core/analytics/load-time';
import { onBackKey } from '../../core/back-key';
import { ChatbotService } from '../../core/chatbot.service';
import { WhatsappMessageTexts } from '../../core/constants/assistant-texts';
import { MainRoutes } from '../../core/constants/main-routes';
import { ContentService } from '../../core/content.service';
import { pageLeft, whileInView } from '../../core/in-view';
import { HostedPageService } from '../../core/links/hosted-page.service';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { MaintenanceCheckService } from '../../core/maintenance-check.service';
import { MaintenanceSectionData } from '../../core/maintenance-sections.service';
import { ModalService, ProactiveNotice } from '../../core/modal/modal.service';
import { NewDischargeService } from '../../core/modal/new-discharge.service';
import { RouterService } from '../../core/navigation/router.service';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { Phone } from '../../platform/phone';
import { HeaderComponent } from '../../shared/header/header.component';
import { QUESTIONS, stepTo } from '../addresses';
import { backOrHomeNetwork } from '../home-network-back';
import {
  CHAT,
  HUB_ENTRIES,
  HubEntry,
  HubStatus,
  offeredBy,
  offeredWithoutFile,
  TRACKING,
} from './hub-entries';
import { OutageBannerComponent } from './outage-banner.component';
import { OutagesService } from './outages.service';

/** Milliseconds until a notice opens by itself. */
const NOTICE_DELAY = 2000;

/** "Soporte": lists everything that helps with a service. */
@Component({
  selector: 'app-assistance-traza',
  imports: [HeaderComponent, IonButton, IonContent, OutageBannerComponent],
  templateUrl: './hub.page.html',
  styleUrl: './hub.page.scss',
  host: { class: 'ion-page' },
})
export class HubPage {
  private readonly navigation = inject(RouterService);
  private readonly content = inject(ContentService);
  private readonly maintenanceCheck = inject(MaintenanceCheckService);
  private readonly outages = inject(OutagesService);
  private readonly modalService = inject(ModalService);
  private readonly hostedPage = inject(HostedPageService);
  private readonly newDischargeService = inject(NewDischargeService);
  private readonly chatbotService = inject(ChatbotService);
  private readonly links = inject(LinkOpenerService);
  private readonly phone = inject(Phone);
  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly cover = coverBelowHeader({ hasFooter: true });
  private readonly left = pageLeft();
  private readonly stepTo = stepTo();
  /** True when a link leads straight to the operator's tracking site. */
  private isTracking = !!inject(ActivatedRoute).snapshot.data['isTracking'];

  protected readonly back = backOrHomeNetwork(`/${MainRoutes.home}`);
  protected readonly number = assistanceSettings.serviceNumber;
  private readonly offered = signal<readonly string[] | null>(null);
  protected readonly entries = computed(() =>
    HUB_ENTRIES.filter(({ code }) => this.offered()?.includes(code)),
  );
  protected readonly hasChat = computed(() => this.offered()?.includes(CHAT));
  protected readonly isClosed = computed(() => this.offered()?.length === 0);
  protected readonly section = signal<MaintenanceSectionData | null>(null);
  protected readonly notice = signal<ProactiveNotice | null>(null);
  /** Emits when the notice opens. After a tap on its banner it does not open by itself as well. */
  private readonly noticeOpens = new Subject<void>();

  constructor() {
    onBackKey(() => void this.stepTo(this.back(), true));
    tellLoadTime('Asistencia');
    whileInView(() => {
      const product = this.productService.selectedProduct.current;
      if (!product) return undefined;
      void this.analytics.report({
        gtm: ['pageview', 'view', 'Asistencia'],
        firebaseFlow: 'home_asistencia',
        swrve: 'asistencia_viewed',
      });
      this.tell('view', 'home_asistencia', 'home_view_asistencia');
      if (this.isTracking && !product.isSuspend) return void this.track();
      if (this.isTracking) void this.track(); // a sheet about the suspension opens above the list
      this.isTracking = false;

      const work = new Subscription(() => this.notice.set(null));
      const loads$ = merge(
        this.maintenanceCheck
          .section('SECTION_ASSISTANCE', 'Asistencia', 'asistencia')
          .pipe(tap((section) => this.section.set(section))),
        this.loadOffered(product.productID),
        this.outages.check(product).pipe(switchMap((notice) => this.raise(notice))),
      );
      work.add(loads$.subscribe());
      return work;
    });
  }

  protected openEntry(entry: HubEntry): void {
    const isNew = this.productService.selectedProduct.current?.isNewDischarge;
    if (isNew && entry.target !== QUESTIONS)
      return void this.newDischargeService.showModal('asistencia');
    const [label, event] = entry.events;
    if (!entry.isUnreported)
      void this.analytics.report({
        swrve: ['asistencia_clicked', { 'categorías de problemas': label }],
      });
    this.tell('click', label, event);
    if (entry.target === TRACKING) void this.track();
    else void this.navigation.navigateValidatingSuspension([entry.target], 'Asistencia');
  }

  protected onNavigateToWhatsapp(): void {
    this.tell('click', 'Ir a whatsapp', 'asistencia_click_ayuda');
    this.chatbotService.setMessageData(WhatsappMessageTexts.ASSISTANCE_SEGMENT);
    void this.navigation.navigate(['/intranet/chatbot'], { replaceUrl: true });
  }

  protected onCallCenter(): void {
    this.tell('click', this.number, `asistencia_click_${this.number}`);
    this.links.open(`tel:${this.number}`);
  }

  protected onSubmitMant(): void {
    void this.navigation.navigateValidatingSuspension([`/${MainRoutes.home}`], 'Asistencia');
  }

  protected async openNotice(notice: ProactiveNotice): Promise<void> {
    this.noticeOpens.next();
    await this.modalService.modalProactiveCommunication(notice, this.left);
    this.outages.markAsRead(notice);
  }

  /** Opens the tracking site in place of this page: back leads home. */
  private track(): Promise<void> {
    const url = `${links.orderTrackingSite}/login`;
    this.hostedPage.setExternalUrl({ title: '', url });
    return this.navigation.navigateValidatingSuspension([TRACKING], 'Asistencia', {
      replaceUrl: true,
    });
  }

  /** Loads what the operator offers for this kind of product, on this kind of phone. */
  private loadOffered(productID: number): Observable<unknown> {
    return this.cover(
      this.content.getStorage<unknown>(productID, 'SECTION_ASSISTANCE_STATUS'),
    ).pipe(
      map((file) =>
        Array.isArray(file)
          ? offeredBy(
              (file as (HubStatus | null)[]).filter((line) => !!line),
              this.phone.kind,
            )
          : offeredWithoutFile(productID),
      ),
      catchError(() => of(offeredWithoutFile(productID))),
      tap((offered) => this.offered.set(offered)),
    );
  }

  /** Shows a notice, which then opens by itself, unless the customer has gone on to the next page. */
  private raise(notice: ProactiveNotice | null): Observable<unknown> {
    if (!notice) return EMPTY;
    this.notice.set(notice);
    return timer(NOTICE_DELAY).pipe(
      takeUntil(this.noticeOpens),
      switchMap(() => this.openNotice(notice)),
    );
  }

  private tell(action: string, label: string, event: string): void {
    const dimension4 = this.analytics.productType().trim();
    void this.analytics.report({
      gtm: ['Asistencia', action, label, { dimension4 }],
      firebaseFlow: event,
    });
  }
}
