import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { defer, Observable, Subscription, takeUntil, tap } from 'rxjs';
import { BiometricResponse } from '../../../auth/biometric-records';
import { BiometricValidationService } from '../../../auth/biometric-validation.service';
import { isHandled } from '../../../core/api/handled-error';
import { onBackKey } from '../../../core/back-key';
import { MainRoutes } from '../../../core/constants/main-routes';
import { EmailCodeLimiter } from '../../../core/email-code-limiter';
import { focusSteps } from '../../../core/focus-steps';
import { pageLeft, whileInView } from '../../../core/in-view';
import { ProductService } from '../../../core/products/product.service';
import { coverBelowHeader } from '../../../core/spinner/below-header';
import { SendingService } from '../../../core/sending.service';
import { RetrieveSalesService } from '../../../orders/sales-search/retrieve-sales.service';
import { HeaderComponent } from '../../../shared/header/header.component';
import { blockNotice } from '../../codes/block-notice';
import { STREAMING_CODES } from '../../codes/code-flow';
import { EmailCodeComponent, EmailCodeEvent } from '../../codes/email-code.component';
import { CodeSending, EmailCodeService } from '../../codes/email-code.service';
import { AccountRegistrationService } from '../account/account-registration.service';
import { ZunfoCreatePasswordComponent } from '../account/create-password.component';
import { ZunfoRegisterComponent } from '../account/register.component';
import { StreamingEnd, ZunfoConfirmationComponent } from '../ends/confirmation.component';
import { StreamingErrorKey, ZunfoSegmentErrorComponent } from '../ends/segment-error.component';
import { ZunfoSegmentProblemsComponent } from '../ends/segment-problems.component';
import { lastSaleState } from '../sale-in-flight';
import { ZunfoStepEvent } from '../step-events';
import { StreamingAnalytics } from '../streaming-analytics.service';
import { isOneSession, STREAMING_LOGO, StreamingOffer } from '../streaming-offer';
import { StreamingService } from '../streaming.service';
import { ZunfoHeldComponent } from './held.component';
import { ZunfoInfoComponent } from './info.component';
import { StreamingOrderService } from './streaming-order.service';
import { TransactionNotificationService } from './transaction-notification.service';

type Step =
  | { name: 'info' | 'held' | 'email' | 'code' | 'password' | 'problems' }
  | { name: 'end'; end: StreamingEnd }
  | { name: 'error'; error: StreamingErrorKey };

/** Details of each wait for analytics: the number of its page, and its origin. */
const WAITS = {
  purchase: { page: 'p2', end: 'p2', origen: 'compra zunfo' },
  // "enail" is the spelling of the reports; only a failure has "email"
  code: { page: 'p5', end: 'p5', origen: 'spinner enail' },
  deletion: { page: 'p4', end: 'p4', origen: 'eliminacion cuenta' },
  registration: { page: 'p6', end: 'p3', origen: 'registro zunfo' },
} as const;

const CODE_EVENTS: Readonly<Record<EmailCodeEvent, readonly [string, string, string, string]>> = {
  opened: ['pageview', 'view', 'p5.1_zelkoranapp', 'view_p5.1_zelkoranapp'],
  resend: ['zelkoran app', 'click', 'enviar nuevo codigo', 'click_enviar_nuevo_codigo'],
  wrong: ['zelkoran app', 'error', 'error codigo incorrecto', 'view_codigo_incorrecto'],
  right: ['zelkoran app', 'view', 'codigo correcto', 'view_codigo_correcto'],
  continued: ['zelkoran app', 'click', 'continuar p5.1', 'click_continuar_p5.1'],
};

/** Sells a streaming offer and makes the account for it. */
@Component({
  selector: 'app-zunfo',
  imports: [
    EmailCodeComponent,
    HeaderComponent,
    ZunfoConfirmationComponent,
    ZunfoCreatePasswordComponent,
    ZunfoHeldComponent,
    ZunfoInfoComponent,
    ZunfoRegisterComponent,
    ZunfoSegmentErrorComponent,
    ZunfoSegmentProblemsComponent,
  ],
  templateUrl: './zunfo.page.html',
  host: { class: 'ion-page' },
})
export class ZunfoPage {
  private readonly productService = inject(ProductService);
  private readonly biometrics = inject(BiometricValidationService);
  private readonly streamingService = inject(StreamingService);
  private readonly orders = inject(StreamingOrderService);
  private readonly accounts = inject(AccountRegistrationService);
  private readonly notifications = inject(TransactionNotificationService);
  private readonly codes = inject(EmailCodeService);
  private readonly limiter = inject(EmailCodeLimiter);
  private readonly sales = inject(RetrieveSalesService);
  private readonly analytics = inject(StreamingAnalytics);
  private readonly destroyRef = inject(DestroyRef);
  private readonly tellBlocked = blockNotice();
  private readonly cover = coverBelowHeader();
  private readonly left = pageLeft();
  private readonly sending = inject(SendingService);
  private readonly nav = inject(NavController);

  protected readonly logo = STREAMING_LOGO;
  /** Step that shows; null until the page is in view and has an offer. */
  protected readonly step = signal<Step | null>(null);
  /** Number of the visit: each visit creates a new component for its first step. */
  protected readonly visit = signal(0);
  protected readonly offer = signal<StreamingOffer>({});
  protected readonly codeFlow = computed(() => ({
    ...STREAMING_CODES,
    line: this.offer().line?.identifier,
  }));
  protected readonly stopper = signal<'free' | 'paid' | null>(null);
  /** Address of the new account, or of the older one that has to be deleted. */
  protected readonly email = signal('');
  protected readonly chanceEliminationAccount = signal(0);
  /** Result of the identity check that was passed just now, for this offer. */
  protected readonly responseBiometrics = signal<BiometricResponse | null>(null);
  /** True when an offer was picked since the last start, even the same one again. */
  private isNew = true;
  private announcement?: Subscription;

  constructor() {
    this.streamingService.selectedStreamingProduct$
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.isNew = true));
    whileInView(() => {
      const { awaitsCheck, current } = this.streamingService;
      if (!current.line) return void this.leave(); // the page was opened by its address
      const check = this.biometrics.takeBiometricResponse();
      this.streamingService.awaitsCheck = null;
      // the check counts only for the offer that has asked for it
      if (this.isNew || check) this.start(awaitsCheck === current ? check : null);
      if (this.limiter.isBlocked(STREAMING_CODES)) this.tellBlocked(STREAMING_CODES);
      return undefined;
    });
    // the back key leads from code and password to the address, which can be corrected there
    onBackKey((next) =>
      ['code', 'password'].includes(this.step()?.name ?? '')
        ? this.step.set({ name: 'email' })
        : next(),
    );
    focusSteps(this.step);
  }

  protected follow(event: ZunfoStepEvent): void {
    if (event === 'buy') this.purchaseZunfo();
    else if (event === 'register') this.step.set({ name: 'email' });
    else if (event === 'deleteAccount') this.deleteAccount();
    else if (event === 'waiting') this.step.set({ name: 'problems' });
    else if (event === 'failed') this.step.set({ name: 'error', error: 'step' });
    else if ('pastEmail' in event) {
      this.email.set(event.pastEmail);
      this.step.set({ name: 'end', end: 'replace' });
    } else if ('newPass' in event) this.register(event.newPass);
    else {
      this.email.set(event.email);
      if (event.isOnFile) this.step.set({ name: 'password' });
      else this.askCode();
    }
  }

  protected proven(): void {
    this.step.set({ name: 'password' });
  }

  protected tellCode(happened: EmailCodeEvent): void {
    const [category, action, label, event] = CODE_EVENTS[happened];
    const { productPriceWithTax, salesId = '' } = this.offer();
    const product = this.productService.selectedProduct.current;
    const email = this.email();
    const isWrong = happened === 'wrong';
    this.analytics.tell([category, action, label], null, {
      dimension5: product?.productName,
      ...(!isWrong && {
        dimension7: email,
        dimension9: productPriceWithTax,
        dimension10: this.analytics.productType,
        dimension15: salesId,
      }),
    });
    this.analytics.log(event, this.offer(), { email });
  }

  private start(check: BiometricResponse | null): void {
    this.isNew = false;
    this.visit.update((visit) => visit + 1);
    const offer = this.streamingService.current;
    this.offer.set(offer);
    this.responseBiometrics.set(check);
    this.stopper.set(null);
    if (this.limiter.isBlocked(STREAMING_CODES)) return this.step.set({ name: 'info' });
    const isHeld = !offer.isFromMotor;
    if (isHeld && offer.isRegistered) return this.step.set({ name: 'end', end: 'held' });
    if (offer.salesId) return this.step.set({ name: 'end', end: 'bought' });
    // only a change of what the customer watches has to wait, not the first registration
    const mayWait = !isHeld || offer.isWatching;
    const stopper =
      mayWait && this.productService.selectedProduct.current?.hasZunfo
        ? lastSaleState(this.sales.selectedSale)
        : null;
    if (stopper === 'waiting') return this.step.set({ name: 'problems' });
    if (stopper) this.stopper.set(isOneSession(offer) ? 'free' : 'paid');
    this.step.set({ name: isHeld ? 'held' : 'info' });
  }

  private leave(): void {
    void this.nav.navigateForward(`/${MainRoutes.store}/store-streaming`, { replaceUrl: true });
  }

  private purchaseZunfo(): void {
    const offer = this.offer();
    this.announcement?.unsubscribe();
    this.announcement = this.notifications
      .connectWithSignalR(offer.line ?? {})
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe();
    const check = this.responseBiometrics();
    this.responseBiometrics.set(null);
    this.wait('purchase', () => this.orders.order(offer, check)).subscribe((end) => {
      if (end.isTaken) {
        this.offer.set(end.offer);
        this.step.set({ name: 'end', end: 'bought' });
      } else if (!isHandled(end.error))
        this.step.set(end.isUnknown ? { name: 'problems' } : { name: 'error', error: 'purchase' });
    });
  }

  private askCode(): void {
    const wait = (send: () => Observable<CodeSending>) => this.wait('code', send);
    this.codes.ask(this.codeFlow(), this.email(), wait).subscribe({
      next: (sending) => {
        if (sending === 'blocked') this.tellBlocked(STREAMING_CODES);
        else this.step.set({ name: 'code' });
      },
      error: (error: unknown) => {
        if (!isHandled(error)) this.step.set({ name: 'error', error: 'token' });
      },
    });
  }

  private register(newPass: string): void {
    const account = { email: this.email(), newPass, offer: this.offer() };
    this.wait('registration', () => this.accounts.getRegisterUser(account)).subscribe((end) => {
      if (end === 'handled') return;
      if (end === 'done') return this.step.set({ name: 'end', end: 'registered' });
      if (typeof end === 'object') return this.follow(end);
      this.step.set({ name: 'error', error: end });
    });
  }

  private deleteAccount(): void {
    this.chanceEliminationAccount.update((count) => count + 1);
    this.wait('deletion', () => this.accounts.deleteAccount(this.offer())).subscribe((end) => {
      if (end === 'handled') return;
      this.step.set(end === 'done' ? { name: 'email' } : { name: 'error', error: end });
    });
  }

  private wait<T>(name: keyof typeof WAITS, work: () => Observable<T>): Observable<T> {
    const { page, end, origen } = WAITS[name];
    const offer = this.offer();
    return defer(() => {
      const text = 'Estamos cargando tu información';
      this.analytics.tell(['pageview', 'view', `spinner_${page}_zelkoranapp`], offer);
      this.analytics.log(`view_spinner_${page}_zelkoranapp`, offer);
      const event = `view_spinner_${end}_zelkoranapp`;
      const tellTime = this.analytics.clock(event, `zelkoranapp ${page}`, offer);
      const work$ =
        name === 'code'
          ? this.cover(work(), { text }).pipe(takeUntil(this.left))
          : this.sending.run(work, { text });
      return work$.pipe(
        tap({
          next: (end) => {
            tellTime({ origen });
            if (end === 'delete') tellTime({ origen }); // the reports count a failed deletion twice
          },
          error: () => tellTime({ origen: origen.replace('enail', 'email') }),
        }),
      );
    });
  }
}
