import { Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { finalize, skipWhile } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ChatbotService } from '../../core/chatbot.service';
import { WhatsappMessageTexts } from '../../core/constants/assistant-texts';
import { MainRoutes } from '../../core/constants/main-routes';
import { ContentService } from '../../core/content.service';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import {
  MaintenanceSectionData,
  MaintenanceSectionsService,
} from '../../core/maintenance-sections.service';
import { rowOf } from '../../core/row-of';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { forgetSettings } from '../../core/start-up/app-settings';
import { StartUpService } from '../../core/start-up/start-up.service';
import { StorageService } from '../../core/storage/storage.service';
import { Phone } from '../../platform/phone';
import { HeaderComponent } from '../header/header.component';
import { ResultComponent } from '../result/result.component';

const WHOLE_APP = 'Mi Zelkoran';
const ICONS: Readonly<Record<string, string>> = {
  tienda: 'assets/icon/tienda_icon_2.svg',
  asistencia: 'assets/icon/Chat_regular.svg',
};

const saysAnything = ({ title, subtitle, description }: MaintenanceSectionData) =>
  !!(title || subtitle || description);

const WITHOUT_NOTICE = { title: 'Estamos mejorando la app' };

/** Says that the whole app, or one section of it, is closed for a while; the operator writes the words. */
@Component({
  selector: 'app-maintenance',
  imports: [HeaderComponent, IonButton, ResultComponent],
  templateUrl: './maintenance.page.html',
  host: { class: 'ion-page mz-plain' },
})
export class MaintenancePage {
  /** Query parameter: the section's word, or the app's name. */
  readonly title = input<string>();
  /** Name of the closed section, where the route gives it. Such a section has the general notice. */
  readonly section = input<string>();

  private readonly router = inject(Router);
  private readonly startUp = inject(StartUpService);
  private readonly links = inject(LinkOpenerService);
  private readonly chatbotService = inject(ChatbotService);
  private readonly sections = inject(MaintenanceSectionsService);
  private readonly content = inject(ContentService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly goHome = goHome();

  protected readonly home = `/${MainRoutes.home}`;
  protected readonly isWholeApp = computed(() => this.title() === WHOLE_APP);
  /** True when the general notice shows. Other sections publish a notice of their own before they open this page. */
  private readonly isGeneral = computed(() => this.isWholeApp() || !!this.section());
  private readonly published = toSignal(this.sections.getData());
  /** The operator's notice once it has loaded, and the built-in one until then. */
  private readonly general = signal<MaintenanceSectionData>(WITHOUT_NOTICE);
  protected readonly notice = computed(() => {
    const notice = this.isGeneral() ? this.general() : this.published();
    return notice && !saysAnything(notice) ? { ...notice, ...WITHOUT_NOTICE } : notice;
  });
  protected readonly name = computed(() => this.section() ?? this.notice()?.name ?? WHOLE_APP);
  protected readonly icon = computed(() => rowOf(ICONS, this.title() ?? '') ?? '');

  constructor() {
    const storage = inject(StorageService);
    const { resume } = inject(Phone);
    void inject(AnalyticsService).report({
      product: null,
      gtm: ['pageview', 'view', 'Página en mantenimiento'],
    });
    whileInView(() =>
      resume.subscribe(() => {
        forgetSettings(storage); // the settings say whether it is still closed
        this.startUp.open();
      }),
    );
    whileInView(() => this.loadNotice());
  }

  protected goToHome(): void {
    void this.goHome();
  }

  protected tipoLink({ link, typeLink }: MaintenanceSectionData): void {
    this.links.open(link);
    if (typeLink === 'NINGUNO') this.goToHome();
    else if (typeLink === 'CHATBOT') {
      this.chatbotService.setMessageData(WhatsappMessageTexts.ASSISTANCE_SEGMENT);
      void this.router.navigateByUrl('/intranet/chatbot', { replaceUrl: true });
    }
  }

  private loadNotice() {
    if (!this.isGeneral()) {
      if (!this.published()) this.startUp.open(); // opened by its address: nothing is closed
      return this.sections
        .getData()
        .pipe(skipWhile((notice) => !notice))
        .subscribe(() => this.spinner.hideExternalSpinner$());
    }
    return this.content
      .getStorage<MaintenanceSectionData>(0, 'SECTION_MAINTENANCE')
      .pipe(finalize(() => this.spinner.hideExternalSpinner$()))
      .subscribe({
        next: (notice) => notice && this.general.set(notice),
        error: () => undefined, // the next resume tries again
      });
  }
}
