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
import { toObservable } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { EMPTY, filter, switchMap, tap, timer } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { onBackKey } from '../../core/back-key';
import { MainRoutes } from '../../core/constants/main-routes';
import { DebtPaymentService } from '../../core/debts/debt-payment.service';
import { focusSteps } from '../../core/focus-steps';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import {
  BILL_OF_LINK,
  ExternalPageRequest,
  HostedPageService,
} from '../../core/links/hosted-page.service';
import { onePageBack } from '../../core/navigation/one-page-back';
import { ProductService } from '../../core/products/product.service';
import { SendingService } from '../../core/sending.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { StartUpService } from '../../core/start-up/start-up.service';
import { StorageService } from '../../core/storage/storage.service';
import { Files } from '../../platform/files';
import { NetworkStatus } from '../../platform/network';
import { reloadApp } from '../../platform/phone';
import { HeaderComponent } from '../header/header.component';
import { SafePipe } from '../pipes/safe.pipe';
import { ResultComponent } from '../result/result.component';
import { frameMessages } from './frame-messages';
import { HostedHeader, hostedHeader } from './hosted-header';
import { HostedPageMessage } from './hosted-page-message';
import { WebPageDirective } from './web-page.directive';

const isOne = (value: unknown) => Number(value) === 1;

/** Number of the header for a payment that has begun: it leads home. */
const TO_HOME = 19;

/** Number of the header that leads back to the page in the route's `backTo`, without a report. */
const TO_OPENER = 20;

/** Milliseconds after which a page that has not loaded counts as failed: a frame reports no errors. */
const PATIENCE = 30_000;

const PICTURE = 'assets/img/error_perro.png';
const FAILED = {
  picture: PICTURE,
  heading: '¡Oh no, algo sucedió!',
  lines: ['Inténtalo nuevamente en 5&nbsp;minutos'],
};
/** For a page that had loaded: the customer may have sent a form there. */
const LOST = {
  ...FAILED,
  lines: [...FAILED.lines, 'Si ya enviaste una solicitud, mira antes si aparece'],
};
const UNSURE = {
  picture: PICTURE,
  heading: 'Tu pago podría estar en proceso',
  lines: ['Antes de pagar otra vez, mira en unos minutos si ya aparece'],
};
const PAID = {
  picture: 'assets/icon/svg/ok order_2.svg',
  heading: '¡Listo!',
  lines: ['Tu pago se realizó con éxito'],
};

/**
 * State of a payment. `sent`: the web page waits for its end. `answered`: the customer has to try again, or to confirm
 * to the bank. From `sent` on, nothing leads back to the form.
 */
type Payment = 'none' | 'sent' | 'answered' | 'paid';

/**
 * Shows a web page inside the app, and follows its messages: payments and top-ups run here.
 *
 * The page and the state of its payment are stored, because a phone may end the app while the customer pays. The next
 * start then opens this page, which says that the payment may be under way, and shows no form to pay once more. The
 * record is removed when the customer leaves the page, or could read this message.
 */
@Component({
  selector: 'app-iframe',
  imports: [HeaderComponent, IonButton, IonFooter, ResultComponent, SafePipe, WebPageDirective],
  templateUrl: './iframe.page.html',
  styles: `
    :host {
      --ion-background-color: var(--mz-surface);
      background: var(--mz-surface);
    }

    iframe {
      flex: 1;
      z-index: 1; /* above the ring, which shows through until the page has drawn something */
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
  /** Parameters of the address: either of them marks a payment. */
  readonly loadWebView = input<string>();
  readonly recargas = input<string>();
  /** "true" leads back to the bundle's bills. */
  readonly back = input<string>();
  /** Where back leads: always to `backTo`, or to `below` only when no page lies below. */
  readonly backTo = input<string>();
  readonly below = input<string>();

  private readonly injector = inject(Injector);
  private readonly nav = inject(NavController);
  private readonly onePageBack = onePageBack();
  private readonly files = inject(Files);
  private readonly storage = inject(StorageService);
  private readonly hostedPage = inject(HostedPageService);
  private readonly productService = inject(ProductService);
  private readonly startUp = inject(StartUpService);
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
  private readonly isBillOfLink = this.storage.getData(BILL_OF_LINK) === 'true';
  private readonly payment = signal<Payment>('none');
  /** True while the web page pays, and when it is unknown whether it has paid. */
  private readonly isPaying = computed(() => this.payment() === 'sent');
  /** Message that replaces the web page. */
  protected readonly end = computed(() => {
    if (this.payment() === 'paid') return PAID;
    if (this.payment() !== 'none') return UNSURE;
    return this.isLoaded() ? LOST : FAILED;
  });
  protected readonly header = signal({ layout: 0, title: '' });
  protected readonly bar = computed((): HostedHeader => {
    if (this.isPaying() && !this.hasFailed()) return { control: 'close', backTo: null };
    const layout = this.payment() === 'none' ? this.header().layout : TO_HOME;
    const bar = hostedHeader(layout, this.backRoute());
    return bar.control === 'none' && this.isSilent() ? hostedHeader(TO_HOME, '') : bar;
  });
  /** True when the web page has sent nothing for a while. A header button that it has hidden shows again then. */
  private readonly isSilent = signal(false);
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
      frameMessages(this.frame)
        .pipe(
          tap((message) => {
            this.isSilent.set(false);
            if (message === 'myevent') void this.goHome();
            else if (message && typeof message === 'object') this.obey(message);
          }),
          switchMap(() => timer(PATIENCE)),
        )
        .subscribe(() => this.isSilent.set(true)),
    );
    const isEndRead$ = toObservable(this.hasFailed).pipe(
      switchMap((has) => (has && this.payment() !== 'none' ? this.sending.read$ : EMPTY)),
    );
    whileInView(() => isEndRead$.subscribe(() => this.forget())); // otherwise the next start would say it again
    whileInView(() =>
      timer(PATIENCE)
        .pipe(filter(() => !this.isLoaded()))
        .subscribe(() => this.fail()),
    );
    onBackKey((next) => {
      if (this.restartHome()) return;
      if (this.payment() === 'none') next();
      else if (!this.giveUp()) void this.goHome();
    });
  }

  protected onHeaderTap(): void {
    this.restartHome();
  }

  /** Ignores the blank page with which a frame begins, the only one whose address can be read here. */
  protected onFrameLoad(frame: HTMLIFrameElement): void {
    if (frame.contentDocument?.URL === 'about:blank') return;
    // without a network the frame shows the browser's own error page
    if (this.network.connected) this.noteLoaded();
    else this.fail();
  }

  private noteLoaded(): void {
    this.isLoaded.set(true);
    // from here on the customer may pay, even if the page reports nothing
    if (!this.isPaymentPage()) return;
    this.productService.forgetAnswers();
    this.startUp.mayWorkByNow = true;
  }

  private fail(): void {
    // the customer may have paid on a page that had loaded
    if (this.isPaymentPage() && this.isLoaded()) this.advance('sent');
    this.spinner.hideExternalSpinner$();
    this.showEnd();
  }

  /** Replaces the web page by a message. */
  private showEnd(): void {
    if (this.isPaying()) this.productService.expectChange();
    this.hasFailed.set(true);
  }

  /** Says that the payment may be under way, when the customer leaves while the page pays. Returns whether it did. */
  protected giveUp(): boolean {
    const waits = this.isPaying() && !this.hasFailed();
    if (waits) this.fail();
    return waits;
  }

  /** Notes the new state of the payment, also in the stored record. */
  private advance(to: 'sent' | 'paid'): void {
    if (this.payment() === 'paid') return;
    this.payment.set(to);
    const page = this.page();
    if (page && this.isStored) this.hostedPage.setExternalUrl(Object.assign(page, { payment: to }));
  }

  /** False when the stored record belongs to the next web page already. */
  private get isStored(): boolean {
    const { value } = this.hostedPage.externalUrl;
    return !value || value === this.page();
  }

  /** Removes the stored record, so that no later start opens this page. */
  private forget(): void {
    if (this.isStored) this.hostedPage.externalUrl.remove();
  }

  /** Back to the page that has asked for this one. */
  protected async leave(): Promise<void> {
    if (this.payment() !== 'none') await this.goHome();
    else if (!(await this.onePageBack())) await this.nav.navigateRoot(this.backRoute());
  }

  protected async understood(): Promise<void> {
    if (!(await this.onePageBack()))
      await this.nav.navigateForward(MainRoutes.onboarding_tobe, { replaceUrl: true });
  }

  /** Shows the page that was asked for, or the same one as before when the customer comes back. */
  private showPage() {
    const { externalUrl } = this.hostedPage;
    const page = externalUrl.current ?? this.page();
    this.page.set(page);
    this.spinner.hideExternalSpinner$(); // raised by the page before; this one has a ring of its own
    if (!page?.url) void this.goHome(); // the customer has opened the address itself
    this.header.set({ layout: this.backTo() ? TO_OPENER : 0, title: page?.title ?? '' });
    this.resume(page?.payment);
    const release = this.isPaymentPage() ? this.sending.hold() : null;
    return {
      unsubscribe: () => {
        release?.();
        this.forget();
        // the web page may not have said that it was done
        this.spinner.hideExternalSpinner$();
      },
    };
  }

  /** Shows the state that the payment had when the phone ended the app. */
  private resume(payment: ExternalPageRequest['payment']): void {
    if (!payment || this.payment() !== 'none') return;
    this.payment.set(payment);
    this.showEnd();
  }

  private isPaymentPage(): boolean {
    return !!(this.loadWebView() ?? this.recargas()) || this.page()?.iframe_type === 'recargas';
  }

  private obey(message: HostedPageMessage): void {
    const { pantalla, cargando, properties, firebase, data } = message;
    if (!this.isLoaded()) this.noteLoaded(); // a slow script may delay the frame's load event
    if (isOne(message.callbackPayment)) void this.debtPayment.backToDebts();
    else if (isOne(message.callback)) void this.goHome();
    if (pantalla === 'confirmation') this.confirm();
    if (pantalla === 'DownloadImg')
      void this.download('image png', 'recibo-zelkoran', message.base64, 'image/png');
    if (pantalla === 'changeHeader') this.setHeader(Number(message.type) || 13, message.title);
    // other steps load, too: without `dcp`, "si" says nothing about the payment
    if (cargando === 'si' && message.dcp === 'true') this.advance('sent');
    else if (cargando && cargando !== 'si' && this.isPaying()) this.stopWaiting();
    if (cargando === 'si') {
      if (message.app === 'reingenieria') this.header.set({ layout: 0, title: '' });
      this.spinner.showExternalSpinner$({
        top: this.frame()?.nativeElement.offsetTop, // below the header, whose button stays in reach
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

  /**
   * The card was refused, or the bank asks the customer to confirm, perhaps in its own app. The phone may end this app
   * meanwhile, so the record stays as it is. The payment may still arrive after the page was left.
   */
  private stopWaiting(): void {
    this.payment.set('answered');
    this.productService.expectChange();
  }

  private confirm(): void {
    const { iframe_type, phone_recharge } = this.page() ?? {};
    const isTopUp = iframe_type === 'recargas';
    this.advance('paid');
    this.productService.noteArrived(); // an earlier card may have been refused
    if (isTopUp) this.productService.expectBalances();
    if (isTopUp && phone_recharge)
      void import('../../billing/recharge/recharge.service').then(({ RechargeService }) =>
        this.injector.get(RechargeService).setPhoneListRecharged(phone_recharge),
      );
    this.setHeader(TO_HOME, 'Pago exitoso');
  }

  /**
   * Sets the header for the pages for saved cards. `step` is their screen, and the action that the customer has chosen.
   */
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
      .catch((error: unknown) => this.note('share', error)); // also when the customer has only closed the sheet
  }

  private note(what: string, cause: unknown): undefined {
    void this.analytics.report({ error: new Error(what, { cause }) });
  }

  private restartHome(): boolean {
    if (this.isBillOfLink) void this.goHome().then(reloadApp);
    return this.isBillOfLink;
  }
}
