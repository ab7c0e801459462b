import {
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { BehaviorSubject, filter, finalize, map, switchMap, take, takeUntil } from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { isHandled } from '../../core/api/handled-error';
import { getGeneralParameter } from '../../core/general-parameter';
import { pageLeft, whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { inThrees } from '../../core/products/product-labels';
import { AuthToBeHttpService } from '../../core/session/auth-to-be-http.service';
import { StorageService } from '../../core/storage/storage.service';
import { keyboardShown } from '../../platform/keyboard';
import { SmsReceiver } from '../../platform/sms-receiver';
import { CODE_LENGTH, CodeFieldComponent } from '../../shared/inputs/code-field.component';
import { countdown } from '../../shared/loading/countdown';
import { AuthToBeService, triesLeft, userIdOf } from '../auth-to-be.service';
import { codeInMessage, CODES_ALLOWED, countFailedCode, failedCodes } from '../code-attempts';
import { codeRequest } from '../code-request';
import { maskContact } from '../contact-text';
import { failedCall, gatewayCode } from '../failed-call';
import { flowAddress, otpBlockingKey } from '../flow-address';
import { AuthUserData, CodeChannelOption, CodeResult } from '../sign-in-records';
import { userDimensions } from '../user-dimensions';

/** Seconds before a new code may be asked for. */
const SECONDS = 30;

const REFUSALS = {
  '400 201': { after: 'wrong', event: 'codigo_incorrecto_error', text: 'Código Incorrecto' },
  '400 202': { after: 'expired', event: 'codigo_caduco_error', text: 'El código ya caducó' },
} as const;

/** Events of the last tries, by the number of failed codes. */
const TRIES_EVENTS: Readonly<Record<number, { shown: string; clicked: string }>> = {
  3: { shown: '2_intentos_msj', clicked: '2_intentos_click' },
  4: { shown: '1_intento_msj', clicked: '1_intento_click' },
};

interface Notice {
  title: string;
  body: string;
  footer: string;
  status: number;
  url: string;
}

/** Asks for the four digits that the gateway has sent, and checks them when the last one is typed. */
@Component({
  selector: 'app-input-sms-code',
  imports: [CodeFieldComponent, IonButton, IonContent, IonFooter],
  templateUrl: './input-sms-code.component.html',
  styleUrl: './input-sms-code.component.scss',
})
export class InputSmsCodeComponent implements OnInit {
  /** Mobile number or e-mail address that the code went to. */
  readonly description = input.required<string>();
  readonly dataUser = input.required<AuthUserData>();
  /** Lines that could be chosen for the code; only registration has them. */
  readonly productLength = input<readonly CodeChannelOption[]>([]);
  readonly validateUserAutomatic = input(false);
  /** "Hogar" for customers without a mobile line; only registration sets it. */
  readonly typeService = input<'Hogar' | 'Movil'>('Movil');
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the pages know it by this name
  readonly onCodeValidationEmmitter = output<CodeResult>();

  private readonly authToBeHttpService = inject(AuthToBeHttpService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly linkOpener = inject(LinkOpenerService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly storage = inject(StorageService);
  private readonly left = pageLeft();
  private readonly address = flowAddress(inject(Router));
  private readonly field = viewChild.required(CodeFieldComponent);
  private readonly sentAt = new BehaviorSubject(Date.now());
  /** True when the app has read the code in a message. A late message may have an older code, which costs no try. */
  private isFromMessage = false;

  protected readonly isEmail = computed(() => this.description().includes('@'));
  /**
   * Line or e-mail address to show. The user of a line has just typed it. For owners it is masked: somebody else may
   * see the screen.
   */
  protected readonly contact = computed(() =>
    this.address.accessWord === 'usuario'
      ? inThrees(this.description())
      : maskContact(this.isEmail(), this.description()),
  );
  private readonly line = computed(() =>
    this.productLength().find(({ value }) => value === this.description()),
  );
  private readonly countKey = computed(() =>
    otpBlockingKey(this.isEmail() ? 'Email' : 'Sms', this.address),
  );
  private readonly numberAttemps = linkedSignal(() =>
    failedCodes(this.storage.getJsonData(this.countKey(), 'number')),
  );
  private readonly triesEvents = computed(() => TRIES_EVENTS[this.numberAttemps()]);

  protected readonly isTyping = keyboardShown();
  protected readonly length = CODE_LENGTH;
  protected readonly code = signal('');
  protected readonly count = signal(SECONDS);
  protected readonly error = signal('');
  protected readonly isChecking = signal(false);
  protected readonly isSending = signal(false);
  protected readonly codeIsCorrect = signal(false);
  protected readonly isWrong = signal(false);
  protected readonly tries = computed(() => triesLeft(this.numberAttemps()));
  /** True while the page goes on working with the accepted code. */
  protected readonly isHandedOver = computed(
    () => this.codeIsCorrect() && ['register', 'mail-recover'].includes(this.address.flow),
  );
  protected readonly notice = computed(() => {
    if (this.address.flow !== 'register' || this.typeService() !== 'Hogar') return null;
    const notice = getGeneralParameter<Notice>(this.storage, 'SCREEN_UNRECONIZED_NUMBER')?.value;
    return notice?.status === 1 ? notice : null;
  });

  constructor() {
    const { messages$ } = inject(SmsReceiver);
    const checked$ = toObservable(this.isChecking).pipe(
      filter((is) => !is),
      take(1),
    );
    whileInView(() =>
      messages$
        .pipe(
          map(codeInMessage),
          filter((code) => code !== undefined),
          // a late message may have brought an older code, which is still being checked
          switchMap((code) => checked$.pipe(map(() => code))),
          filter(() => !this.codeIsCorrect()),
        )
        .subscribe((code) => this.typed(code, true)),
    );
    whileInView(() =>
      this.sentAt
        .pipe(
          // the countdown goes on while the customer looks for the message in another app
          switchMap((start) => countdown(SECONDS - (Date.now() - start) / 1000)),
        )
        .subscribe((left) => this.count.set(left)),
    );
  }

  ngOnInit(): void {
    this.report('codigo_sms_view');
    this.report(this.triesEvents()?.shown);
  }

  protected typed(code: string, isFromMessage = false): void {
    this.isFromMessage = isFromMessage;
    this.code.set(code);
    this.isWrong.set(false);
    if (code.length === CODE_LENGTH) this.validarCodigoSMS();
  }

  /** Asks for a new code. It costs a try only when the gateway has sent it. */
  protected sendCode(): void {
    // a second tap can come before the button is drawn as disabled
    if (this.isSending() || this.count()) return;
    this.report('cod_sms_reenvia_click');
    this.report(this.triesEvents()?.clicked);
    this.onCodeValidationEmmitter.emit({ as: 'open', after: 'newCode' });
    const { phoneNumber, phoneOrMail, flagOriginLine } = this.dataUser();
    const isRecovery = this.address.flow.endsWith('recover');
    this.isSending.set(true);
    this.authToBeHttpService
      .generateCodeOtp(
        codeRequest(this.address.flow, {
          value: (isRecovery ? phoneOrMail : phoneNumber) ?? '',
          type: this.isEmail() ? 'mail' : 'phone',
          flagOriginLine: isRecovery ? flagOriginLine : this.line()?.flagOriginLine,
        }),
      )
      .pipe(
        takeUntil(this.left),
        finalize(() => this.isSending.set(false)),
      )
      .subscribe({
        next: () => {
          if (this.codeIsCorrect()) return; // the earlier code was accepted meanwhile
          this.field().type('');
          this.error.set('');
          this.count.set(SECONDS);
          this.sentAt.next(Date.now());
          this.contarIntentos(true);
        },
        error: (error: unknown) => this.fail(error, 'MSGO', 'reenviar_codigo_otp'),
      });
  }

  protected openNotice(url: string): void {
    this.report('no_movil_escribenos');
    this.linkOpener.open(url);
  }

  private validarCodigoSMS(): void {
    const { flow, access } = this.address;
    this.isChecking.set(true);
    this.authToBeHttpService
      .loginOTP({
        userId: this.description(),
        codeOtp: this.code(),
        flagJwt: flow === 'register' && access === 'owner' ? '0' : '1',
      })
      .pipe(
        takeUntil(this.left),
        finalize(() => this.isChecking.set(false)),
      )
      .subscribe({
        next: (reply) => {
          this.report('validacion_ok');
          this.codeIsCorrect.set(true);
          this.error.set('');
          this.field().blur();
          this.authToBeService.dropCaptcha(this.dataUser());
          this.authToBeService.unlockUser(userIdOf(this.dataUser()));
          this.onCodeValidationEmmitter.emit({ as: 'accepted', jwt: reply?.jwt });
        },
        error: (error: unknown) => this.refuse(error),
      });
  }

  private refuse(error: unknown): void {
    const code = gatewayCode(error);
    if (!code.startsWith('400')) {
      if (!isHandled(error)) this.observabilityService.recordError(error);
      return this.fail(error, 'MSLO', 'validar_codigo_sms');
    }
    this.isWrong.set(true);
    this.field().select();
    if (!(code in REFUSALS)) return;
    const { after, event, text } = REFUSALS[code as keyof typeof REFUSALS];
    this.report(event);
    this.error.set(text);
    if (!this.isFromMessage) this.contarIntentos();
    this.onCodeValidationEmmitter.emit({ as: 'open', after });
  }

  /** Counts a code that was wrong, expired or asked for again: each costs a try. */
  private contarIntentos(isNewCode = false): void {
    const stored = countFailedCode(this.storage.getJsonData(this.countKey(), 'number'));
    this.storage.setJsonData(this.countKey(), stored);
    this.numberAttemps.set(failedCodes(stored));
    this.report(this.triesEvents()?.shown);
    if (this.numberAttemps() === CODES_ALLOWED) {
      this.authToBeService.lockUser(userIdOf(this.dataUser()), stored, this.description());
      this.onCodeValidationEmmitter.emit({ as: 'locked' });
    } else if (isNewCode && stored > 1) {
      this.authToBeService.requireCaptcha(this.dataUser());
      this.onCodeValidationEmmitter.emit({ as: 'captcha' });
    }
  }

  private fail(error: unknown, prefix: string, origen: string): void {
    // once a code is accepted, a failed request for a new one does not matter
    if (isHandled(error) || this.codeIsCorrect()) return;
    this.onCodeValidationEmmitter.emit(failedCall(error, prefix, origen));
  }

  private report(event: string | undefined): void {
    const { flow, access, accessWord } = this.address;
    const isLogin = flow === 'login';
    if (!event || (!isLogin && flow !== 'register')) return;
    const prefix = this.validateUserAutomatic()
      ? 'reg_log'
      : `${isLogin ? 'login' : 'reg'}_${accessWord}`;
    const ofOwner = this.productLength().length === 1 ? 'p5' : 'p6';
    const isContact = this.line()?.flagOriginLine === '3';
    this.authToBeService.setValuesFirebaseService(
      `${prefix}_${access === 'owner' ? ofOwner : 'p2'}_${event}`,
      {
        ...userDimensions(this.dataUser(), flow, accessWord),
        tipo_numero: !isLogin && (isContact ? 'contacto' : 'titular'),
      },
    );
  }
}
