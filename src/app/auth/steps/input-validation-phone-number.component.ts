import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { finalize, from, switchMap, takeUntil, tap } from 'rxjs';
import { links } from '../../../environments/links';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { isHandled } from '../../core/api/handled-error';
import { focusField } from '../../core/focus-steps';
import { pageLeft } from '../../core/in-view';
import { inThrees } from '../../core/products/product-labels';
import { AuthToBeHttpService } from '../../core/session/auth-to-be-http.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { StorageService } from '../../core/storage/storage.service';
import { Browser } from '../../platform/browser';
import { keyboardShown } from '../../platform/keyboard';
import { SmsReceiver } from '../../platform/sms-receiver';
import { BlockCopyPasteDirective } from '../../shared/inputs/block-copy-paste.directive';
import { InputPatternDirective } from '../../shared/inputs/input-pattern.directive';
import { getSmsTemplateCode } from '../auth-flow';
import { AuthToBeService, triesLeft } from '../auth-to-be.service';
import { CODES_ALLOWED, countFailedCode } from '../code-attempts';
import { gatewayCode, refusedOrFailed } from '../failed-call';
import { flowAddress, otpBlockingKey } from '../flow-address';
import { NumberResult } from '../sign-in-records';

/** Length of nine digits in three groups. */
const LENGTH = 11;

/** Asks for a mobile line; the gateway sends a code there. */
@Component({
  selector: 'app-input-validation-phone-number',
  imports: [BlockCopyPasteDirective, InputPatternDirective, IonButton, IonContent, IonFooter],
  templateUrl: './input-validation-phone-number.component.html',
  styleUrl: './input-validation-phone-number.component.scss',
})
export class InputValidationPhoneNumberComponent {
  /** Number that has just passed a captcha, and gets its code at once. */
  readonly passedNumber = input('');
  readonly sendValuesPhoneNumber = output<NumberResult>();

  private readonly authToBeHttpService = inject(AuthToBeHttpService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly browser = inject(Browser);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly smsReceiver = inject(SmsReceiver);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly storage = inject(StorageService);
  private readonly left = pageLeft();
  private readonly address = flowAddress(inject(Router));
  private readonly attempts = this.authToBeService.attempts(this.address.flow, 'user');
  private readonly record = toSignal(this.attempts.current$);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('phone');
  private loadingTime = 0;

  protected readonly isTyping = keyboardShown();
  protected readonly shown = signal('');
  protected readonly wrong = signal<'short' | 'long' | 'corporate' | null>(null);
  protected readonly tries = computed(() => triesLeft(this.record()?.accessCount));
  protected readonly canContinue = computed(
    () => this.shown().length === LENGTH && this.wrong() !== 'corporate',
  );

  constructor() {
    const left = { 3: 2, 4: 1 }[this.record()?.accessCount ?? 0];
    // this event says "register" where all others say "registro"
    if (left) this.report(`p1_${left}_intentos_msj`, this.record()?.document, this.address.flow);
    this.authToBeService.setValuesFirebaseService(`${this.address.flowWord}_usuario_p1_datos_view`);
    afterNextRender(() => {
      if (this.passedNumber()) {
        this.shown.set(inThrees(this.passedNumber()));
        this.validatePhoneNumberAndRedirect();
      } else focusField(() => this.field().nativeElement);
    });
  }

  protected emitValueAndStatus(number: string): void {
    if (number === this.shown()) return; // a digit too many changes nothing
    this.shown.set(number);
    const isFine = !number || number.length === LENGTH;
    if (isFine || this.wrong() !== 'short') this.wrong.set(null);
  }

  /** Says that the number is too short, once the field was left: while the customer types, no error shows. */
  protected validateMessageInputPhoneNumber(): void {
    if (!this.shown() || this.shown().length === LENGTH) return;
    this.wrong.set('short');
    this.report('p1_NUM_9DIG_error');
  }

  protected validateExcessDigits({ key }: KeyboardEvent): void {
    if (!/^\d$/.test(key) || !this.canContinue()) return;
    this.wrong.set('long');
    this.report('p1_NUM_9DIG_2_error');
  }

  protected validatePhoneNumberAndRedirect(): void {
    if (!this.canContinue()) return this.validateMessageInputPhoneNumber();
    if (this.spinner.isSpinnerShowing()) return; // a second tap must not send a second code
    const phoneNumber = this.shown().replaceAll(' ', '');
    const { flow } = this.address;
    this.report('p1_siguiente_click');
    const user = { document: null, phoneNumber };
    if (this.authToBeService.isLocked(this.address) || this.authToBeService.isUserLocked(user))
      return this.sendValuesPhoneNumber.emit({ as: 'locked', phoneNumber });
    if (this.authToBeService.needsCaptcha(user))
      return this.sendValuesPhoneNumber.emit({ as: 'captcha', phoneNumber });

    this.spinner.showExternalSpinner$({ text: 'Estamos verificando' });
    from(this.smsReceiver.requestPermissionSMSReceive())
      .pipe(
        switchMap(() => {
          const start = performance.now();
          // runs before the answer is handled, because the reports about it need the loading time
          const ended = () => {
            this.loadingTime = performance.now() - start;
            this.report('loading_p1_view');
          };
          return this.authToBeHttpService
            .generateCodeOtp({
              userId: '',
              mobilephoneormail: phoneNumber,
              flagPIU: '1',
              typeMessage: getSmsTemplateCode(flow, 'sms') ?? '',
            })
            .pipe(tap({ next: ended, error: ended }));
        }),
        takeUntil(this.left),
        finalize(() => this.spinner.hideExternalSpinner$()),
      )
      .subscribe({
        next: (reply) => {
          if (reply?.flagOriginLine)
            this.authToBeService.setValueDepthValidateProducConvergent(reply.flagOriginLine);
          this.countCode(phoneNumber);
          this.sendValuesPhoneNumber.emit({ as: 'accepted', phoneNumber });
        },
        error: (error: unknown) => this.fail(error, phoneNumber),
      });
  }

  protected redirectDownloadAppEnterprice(): void {
    this.report('p1_ingresa_aqui_click');
    void this.browser.openInside(links.businessApp);
  }

  private fail(error: unknown, phoneNumber: string): void {
    if (isHandled(error)) return;
    if (gatewayCode(error) === '400 202') {
      this.wrong.set('corporate');
      return this.report('p1_lin_corpo_error');
    }
    this.observabilityService.recordError(error);
    this.sendValuesPhoneNumber.emit({
      ...refusedOrFailed({ '400': 'unknown' }, error, 'MSGO', 'validacion_numero_cliente'),
      phoneNumber,
    });
  }

  /**
   * Counts the codes that a number gets; another number starts a new count. Typing the same number again counts like
   * asking for a new code.
   */
  private countCode(phoneNumber: string): void {
    if (this.authToBeService.startCodeCount(phoneNumber, this.address)) return;
    const key = otpBlockingKey('Sms', this.address);
    const stored = countFailedCode(this.storage.getJsonData(key, 'number'));
    this.storage.setJsonData(key, stored);
    if (stored > 1) this.authToBeService.requireCaptcha({ document: null, phoneNumber });
    if (stored > CODES_ALLOWED) this.authToBeService.lockUser(phoneNumber, stored);
  }

  private report(
    event: string,
    numero_cliente: unknown = this.shown(),
    flow = this.address.flowWord,
  ): void {
    const isLogin = this.address.flow === 'login';
    this.authToBeService.setValuesFirebaseService(`${flow}_usuario_${event}`, {
      hasDimension: true,
      numero_cliente,
      tipo_login: isLogin && 'usuario',
      tipo_registro: !isLogin && 'usuario-reg',
      tiempo_carga: this.loadingTime,
    });
  }
}
