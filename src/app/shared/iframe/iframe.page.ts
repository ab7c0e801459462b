import {
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, timer } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { onBackKey } from '../../core/back-key';
import { MainRoutes } from '../../core/constants/main-routes';
import { DebtPaymentService } from '../../core/debts/debt-payment.service';
import { focusSteps } from '../../core/focus-steps';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { ExternalPageRequest, HostedPageService } from '../../core/links/hosted-page.service';
import { onePageBack } from '../../core/navigation/one-page-back';
import { ProductService } from '../../core/products/product.service';
import { SendingService } from '../../core/sending.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { StorageService } from '../../core/storage/storage.service';
import { Files } from '../../platform/files';
import { NetworkStatus } from '../../platform/network';
import { reloadApp } from '../../platform/phone';
import { HeaderComponent } from '../header/header.component';
import { SafePipe } from '../pipes/safe.pipe';
import { ResultComponent } from '../result/result.component';
import { frameMessages } from './frame-messages';
import { hostedHeader } from './hosted-header';
import { HostedPageMessage } from './hosted-page-message';

const isOne = (value: unknown) => Number(value) === 1;

const BILL_OF_LINK = 'deeplinkVerolis';

/** The header of a payment that is over: it leads home. */
const PAID = 19;

/** Longer than a web page takes on a bad network. A frame does not tell that it has failed. */
const PATIENCE = 30_000;

/** What takes the web page's place once it has failed. */
const FAILED = {
  heading: '¡Oh no, algo sucedió!',
  line: 'Inténtalo nuevamente en 5&nbsp;minutos',
};
const MAYBE_PAID = {
  heading: 'Tu pago podría estar en proceso',
  line: 'Antes de pagar otra vez, mira en unos minutos si ya aparece',
};

/** Shows a web page inside the app, and does what it asks for: payments and top-ups run here. */
@Component({
  selector: 'app-iframe',
  imports: [HeaderComponent, IonButton, IonFooter, ResultComponent, SafePipe],
  templateUrl: './iframe.page.html',
  styles: `
    :host {
      --ion-background-color: var(--mz-surface);
      background: var(--mz-surface);
    }

    iframe {
      flex: 1;
      z-index: 1; /* the ring shines through until there is something to see */
      width: 100%;
      border: 0;
    }

    .mz-ring {
      position: absolute;
      inset: 0;
      margin: auto;
    }
  `,
  host: { class: 'ion-page' },
})
export class IframePageComponent {
  /** Either one marks a payment. */
  readonly loadWebView = input<string>();
  readonly recargas = input<string>();
  /** "true" leads back to the bundle's bills. */
  readonly back = input<string>();
  /** Where back leads, whatever page lies below, or only when none does. */
  readonly backTo = input<string>();
  readonly below = input<string>();

  private readonly injector = inject(Injector);
  private readonly nav = inject(NavController);
  private readonly onePageBack = onePageBack();
  private readonly files = inject(Files);
  private readonly storage = inject(StorageService);
  private readonly hostedPage = inject(HostedPageService);
  private readonly productService = inject(ProductService);
  private readonly debtPayment = inject(DebtPaymentService);
  private readonly sending = inject(SendingService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly network = inject(NetworkStatus);
  private readonly analytics = inject(AnalyticsService);
  private readonly goHome = goHome();

  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');
  protected readonly page = signal<ExternalPageRequest | null>(null);
  protected readonly isLoaded = linkedSignal({
    source: () => this.page()?.url,
    computation: (url) => !url,
  });
  protected readonly hasFailed = signal(false);
  /** This page is the bill that a link has opened: whoever leaves it starts the home anew. */
  private readonly isBillOfLink = this.storage.getData(BILL_OF_LINK) === 'true';
  /** Whether the customer has paid. If he has, or may have, nothing leads back to a live button. */
  private readonly paid = signal<'no' | 'maybe' | 'yes'>('no');
  protected readonly end = computed(() => (this.paid() === 'maybe' ? MAYBE_PAID : FAILED));
  protected readonly header = signal({ layout: 0, title: '' });
  protected readonly bar = computed(() =>
    hostedHeader(this.paid() === 'maybe' ? PAID : this.header().layout, this.backRoute()),
  );
  protected readonly backRoute = computed(() =>
    this.back() === 'true'
      ? '/intranet/summary/receipt/jx'
      : (this.backTo() ?? this.below() ?? `/${MainRoutes.home}`),
  );

  constructor() {
    this.storage.removeData(BILL_OF_LINK);
    focusSteps(this.hasFailed);
    whileInView(() => this.showPage());
    whileInView(() =>
      frameMessages(this.frame).subscribe((message) => {
        if (message === 'myevent') void this.goHome();
        else if (message && typeof message === 'object') this.obey(message);
      }),
    );
    whileInView(() =>
      timer(PATIENCE)
        .pipe(filter(() => !this.isLoaded()))
        .subscribe(() => this.hasFailed.set(true)),
    );
    onBackKey((next) => {
      if (this.restartHome()) return;
      if (this.paid() !== 'no') void this.goHome();
      else next();
    });
  }

  protected onHeaderTap(): void {
    this.restartHome();
  }

  /** A frame also says so of the blank page that it begins with, the only one that can be looked into. */
  protected hasLoaded(frame: HTMLIFrameElement): void {
    if (frame.contentDocument?.URL === 'about:blank') return;
    // without a network the browser's own words show
    if (!this.network.connected) return this.fail();
    this.isLoaded.set(true);
    // from here on the customer may pay, whether the page tells of it or not
    if (this.isPayment()) this.productService.forgetAnswers();
  }

  /** Nobody knows what a payment page that was there has done since. */
  private fail(): void {
    if (this.paid() === 'yes') return void this.goHome(); // he has read so
    if (this.isPayment() && this.isLoaded()) this.paid.set('maybe');
    this.spinner.hideExternalSpinner$();
    this.hasFailed.set(true);
  }

  /** Back to the page that has asked for this one. */
  protected async leave(): Promise<void> {
    if (this.paid() !== 'no') await this.goHome();
    else if (!(await this.onePageBack())) await this.nav.navigateRoot(this.backRoute());
  }

  protected async understood(): Promise<void> {
    if (!(await this.onePageBack()))
      await this.nav.navigateForward(MainRoutes.onboarding_tobe, { replaceUrl: true });
  }

  /** A page that was opened before stays as it is when the customer comes back to it. */
  private showPage() {
    const { externalUrl } = this.hostedPage;
    const opened = externalUrl.value;
    const page = externalUrl.current ?? this.page();
    this.page.set(page);
    this.spinner.hideExternalSpinner$(); // of the way here: the page has a ring of its own
    if (!page?.url) void this.goHome(); // opened by its address
    this.header.set({ layout: this.backTo() ? 1 : 0, title: page?.title ?? '' });
    const release = this.isPayment() ? this.sending.hold() : null;
    return {
      unsubscribe: () => {
        release?.();
        if (externalUrl.value === opened) externalUrl.remove(); // else it is the next page's
        // perhaps the web page never said that it was done
        this.spinner.hideExternalSpinner$();
      },
    };
  }

  private isPayment(): boolean {
    return !!(this.loadWebView() ?? this.recargas()) || this.page()?.iframe_type === 'recargas';
  }

  private obey(message: HostedPageMessage): void {
    const { pantalla, cargando, properties, firebase, data } = message;
    if (isOne(message.callbackPayment)) void this.debtPayment.backToDebts();
    else if (isOne(message.callback)) void this.goHome();
    if (pantalla === 'confirmation') this.confirm();
    if (pantalla === 'DownloadImg')
      void this.download('image png', 'recibo-zelkoran', message.base64, 'image/png');
    if (pantalla === 'changeHeader') this.setHeader(Number(message.type) || 13, message.title);
    if (cargando && this.paid() !== 'yes')
      this.paid.set(cargando === 'si' && message.dcp === 'true' ? 'maybe' : 'no');
    if (cargando === 'si') {
      if (message.app === 'reingenieria') this.header.set({ layout: 0, title: '' });
      this.spinner.showExternalSpinner$({
        top: this.frame()?.nativeElement.offsetTop, // back stays in reach
        text: message.dcp === 'true' ? 'Estamos procesando tu pago' : '',
      });
    } else if (cargando) this.spinner.hideExternalSpinner$();
    if (message.share) void this.share(message.share);
    if (properties?.app === 'checkout') this.followCards(`${pantalla} ${properties.action}`);
    if (message.event_id === 'DescargaPdf')
      void this.download('pdf', data?.fileName, data?.base64, 'application/pdf');
    if (message.back === true) void this.goHome();
    if (firebase?.tagName)
      void this.analytics.report({
        firebasePlain: [String(firebase.tagName), firebase.dimensions],
      });
  }

  private confirm(): void {
    const { iframe_type, phone_recharge } = this.page() ?? {};
    this.paid.set('yes');
    this.productService.forgetAnswers();
    if (iframe_type === 'recargas' && phone_recharge)
      void import('../../billing/recharge/recharge.service').then(({ RechargeService }) =>
        this.injector.get(RechargeService).setPhoneListRecharged(phone_recharge),
      );
    this.setHeader(PAID, 'Pago exitoso');
  }

  /** The pages for saved cards: what they show, and what was tapped there. */
  private followCards(step: string): void {
    if (step === 'detail delete') this.setHeader(0, 'Eliminar tarjeta');
    else if (step === 'delete exit') this.setHeader(0, this.page()?.title);
    else if (step === 'delete delete') this.setHeader(4);
  }

  private setHeader(layout: number, title?: string): void {
    this.header.update((header) => ({ layout, title: title || header.title }));
  }

  private async download(kind: string, name = '', base64 = '', type: string): Promise<void> {
    const uri = await this.files
      .save(name, base64, type)
      .catch((error: unknown) => this.note(`Error al guardar ${kind}`, error));
    if (uri)
      await this.files
        .open(uri)
        .catch((error: unknown) => this.note(`Error al intentar abrir ${kind}`, error));
  }

  private share(url: string): Promise<void> {
    return this.files
      .share({ title: 'Confirmación de Pago', text: 'Zelkoran', url })
      .catch((error: unknown) => this.note('share', error)); // or the customer has closed it
  }

  private note(what: string, cause: unknown): undefined {
    void this.analytics.report({ error: new Error(what, { cause }) });
  }

  private restartHome(): boolean {
    if (this.isBillOfLink) void this.goHome().then(reloadApp);
    return this.isBillOfLink;
  }
}
