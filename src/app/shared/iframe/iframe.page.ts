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

/** The header of a payment that has begun: it leads home. */
const TO_HOME = 19;

/** The header of a page with a way back of its own, which the reports do not count. */
const TO_OPENER = 20;

/** Longer than a web page takes on a bad network. A frame does not tell that it has failed. */
const PATIENCE = 30_000;

const PICTURE = 'assets/img/error_perro.png';
const FAILED = {
  picture: PICTURE,
  heading: '¡Oh no, algo sucedió!',
  lines: ['Inténtalo nuevamente en 5&nbsp;minutos'],
};
/** Of a page that was there: perhaps it was a form. */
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
 * How far a payment is: `sent` until the web page stops waiting, `answered` while it has the customer try again or
 * confirm to his bank. From `sent` on, nothing leads back to the form before it.
 */
type Payment = 'none' | 'sent' | 'answered' | 'paid';

/**
 * Shows a web page inside the app, and does what it asks for: payments and top-ups run here.
 *
 * What it shows is stored, with how far its payment is: a phone may end the app while the customer pays. The next
 * start leads here then, and he reads what may have come of it, and finds no form to pay once more. The record ends
 * when the page is left, or once that could be read.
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
  private readonly isBillOfLink = this.storage.getData(BILL_OF_LINK) === 'true';
  private readonly payment = signal<Payment>('none');
  /** The page says that it pays, or nobody knows whether it has. */
  private readonly isPaying = computed(() => this.payment() === 'sent');
  /** What takes the web page's place. */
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
  /** The page has taken the way out, and says nothing any more. */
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
    whileInView(() => isEndRead$.subscribe(() => this.forget())); // the next start would tell it once more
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

  /** A frame also says so of the blank page that it begins with, the only one that can be looked into. */
  protected hasLoaded(frame: HTMLIFrameElement): void {
    if (frame.contentDocument?.URL === 'about:blank') return;
    // without a network the browser's own words show
    if (this.network.connected) this.isThere();
    else this.fail();
  }

  private isThere(): void {
    this.isLoaded.set(true);
    // from here on the customer may pay, whether the page tells of it or not
    if (this.isPayment()) this.productService.forgetAnswers();
  }

  private fail(): void {
    // nobody knows what a payment page that was there has done since
    if (this.isPayment() && this.isLoaded()) this.advance('sent');
    this.spinner.hideExternalSpinner$();
    this.showEnd();
  }

  /** Takes the web page away. */
  private showEnd(): void {
    if (this.isPaying()) this.productService.expectChange();
    this.hasFailed.set(true);
  }

  /** Who leaves while the page pays reads first what may come of it. */
  protected giveUp(): boolean {
    const waits = this.isPaying() && !this.hasFailed();
    if (waits) this.fail();
    return waits;
  }

  /** Notes it in the record, too. */
  private advance(to: 'sent' | 'paid'): void {
    if (this.payment() === 'paid') return;
    this.payment.set(to);
    const page = this.page();
    if (page && this.isStored) this.hostedPage.setExternalUrl(Object.assign(page, { payment: to }));
  }

  /** The record is this page's: the next one may have taken its place. */
  private get isStored(): boolean {
    const { value } = this.hostedPage.externalUrl;
    return !value || value === this.page();
  }

  /** No later start finds the page. */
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

  /** A page that was opened before stays as it is when the customer comes back to it. */
  private showPage() {
    const { externalUrl } = this.hostedPage;
    const page = externalUrl.current ?? this.page();
    this.page.set(page);
    this.spinner.hideExternalSpinner$(); // of the way here: the page has a ring of its own
    if (!page?.url) void this.goHome(); // opened by its address
    this.header.set({ layout: this.backTo() ? TO_OPENER : 0, title: page?.title ?? '' });
    this.resume(page?.payment);
    const release = this.isPayment() ? this.sending.hold() : null;
    return {
      unsubscribe: () => {
        release?.();
        this.forget();
        // perhaps the web page never said that it was done
        this.spinner.hideExternalSpinner$();
      },
    };
  }

  /** The phone has ended the app while the customer paid. */
  private resume(payment: ExternalPageRequest['payment']): void {
    if (!payment || this.payment() !== 'none') return;
    this.payment.set(payment);
    this.showEnd();
  }

  private isPayment(): boolean {
    return !!(this.loadWebView() ?? this.recargas()) || this.page()?.iframe_type === 'recargas';
  }

  private obey(message: HostedPageMessage): void {
    const { pantalla, cargando, properties, firebase, data } = message;
    if (!this.isLoaded()) this.isThere(); // a slow script may hold up the end of its loading
    if (isOne(message.callbackPayment)) void this.debtPayment.backToDebts();
    else if (isOne(message.callback)) void this.goHome();
    if (pantalla === 'confirmation') this.confirm();
    if (pantalla === 'DownloadImg')
      void this.download('image png', 'recibo-zelkoran', message.base64, 'image/png');
    if (pantalla === 'changeHeader') this.setHeader(Number(message.type) || 13, message.title);
    // other steps load, too, and say nothing of the payment
    if (cargando === 'si' && message.dcp === 'true') this.advance('sent');
    else if (cargando && cargando !== 'si' && this.isPaying()) this.stopWaiting();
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

  /**
   * The card was refused, or the bank asks the customer, perhaps in an app of its own: the phone may end this one
   * meanwhile, so the record stays as it is, and the payment may arrive after the page is left.
   */
  private stopWaiting(): void {
    this.payment.set('answered');
    this.productService.expectChange();
  }

  private confirm(): void {
    const { iframe_type, phone_recharge } = this.page() ?? {};
    this.advance('paid');
    this.productService.forgetAnswers();
    if (iframe_type === 'recargas' && phone_recharge)
      void import('../../billing/recharge/recharge.service').then(({ RechargeService }) =>
        this.injector.get(RechargeService).setPhoneListRecharged(phone_recharge),
      );
    this.setHeader(TO_HOME, 'Pago exitoso');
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
