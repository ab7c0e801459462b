import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { finalize, from, switchMap, takeUntil } from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { isHandled } from '../../core/api/handled-error';
// eslint-disable-next-line @typescript-eslint/no-restricted-imports -- `RegistrationService` has looked for the account
import { isUnanswered } from '../../core/api/unanswered';
import { focusSteps } from '../../core/focus-steps';
import { pageLeft } from '../../core/in-view';
import { AuthLoginNative2BeService } from '../../core/session/auth-login-native2be.service';
import { AuthToBeHttpService } from '../../core/session/auth-to-be-http.service';
import { SmsReceiver } from '../../platform/sms-receiver';
import { StatusBar } from '../../platform/status-bar';
import { ResultComponent } from '../../shared/result/result.component';
import { authRoutes } from '../addresses';
import { getRegisterStep, stepName } from '../auth-flow';
import { AuthToBeService } from '../auth-to-be.service';
import { BackBarComponent } from '../back-bar.component';
import { codeRequest } from '../code-request';
import { failedCall } from '../failed-call';
import { flowAddress } from '../flow-address';
import {
  AccessAttemptRecord,
  AuthStep,
  AuthUserData,
  CaptchaResult,
  CodeChannelOption,
  CodeResult,
  DocumentResult,
  EmailResult,
  FailedCall,
  NumberResult,
  OptionResult,
  Refusal,
  RegisterProduct,
  RegisterStep,
  ScreenLockStep,
} from '../sign-in-records';
import { AnimationSuccessComponent } from '../steps/animation-success.component';
import { CaptchaValidationComponent } from '../steps/captcha-validation.component';
import { InputPasswordComponent } from '../steps/input-password.component';
import { InputSmsCodeComponent } from '../steps/input-sms-code.component';
import { InputValidationEmailComponent } from '../steps/input-validation-email.component';
import { InputValidationPhoneNumberComponent } from '../steps/input-validation-phone-number.component';
import { ListOptionsSendCodeSecurityComponent } from '../steps/list-options-send-code-security.component';
import { SelectTypeDocumentComponent } from '../steps/select-type-document.component';
import {
  ExistingAccountScreenComponent,
  ExistingAccountView,
} from '../stoppers/existing-account-screen.component';
import { LockScreenBlacklistComponent } from '../stoppers/lock-screen-blacklist.component';
import { LockFromScreen, LockScreenErrorComponent } from '../stoppers/lock-screen-error.component';
import { NonRegisteredAccountComponent } from '../stoppers/non-registered-account.component';
import { UnassociatedMobileNumberComponent } from '../stoppers/unassociated-mobile-number.component';
import { UnexpectedErrorScreenComponent } from '../stoppers/unexpected-error-screen.component';
import { userDimensions } from '../user-dimensions';
import { linesForCode } from './lines-for-code';
import { RegistrationService } from './registration.service';

/** Values of "stepOrigin" in the address, where the components of the steps read them. */
const FIRST = 1;
const EMAIL = 2;
const CODE_OF_USER = 2;
const PASSWORD = 3;
const LINES = 5;
/** Step for the code when the customer has only one line, and nothing to choose. */
const CODE_OF_ONLY_LINE = 5;
const CODE = 6;
const SUCCESS = 7;

/**
 * Registers customers. An owner opens an account with document, e-mail address, password and a code to one of the
 * lines; the user of somebody else's line gives only its number and a code.
 */
@Component({
  selector: 'app-register',
  imports: [
    AnimationSuccessComponent,
    BackBarComponent,
    CaptchaValidationComponent,
    ExistingAccountScreenComponent,
    InputPasswordComponent,
    InputSmsCodeComponent,
    InputValidationEmailComponent,
    InputValidationPhoneNumberComponent,
    ListOptionsSendCodeSecurityComponent,
    LockScreenBlacklistComponent,
    LockScreenErrorComponent,
    NonRegisteredAccountComponent,
    ResultComponent,
    SelectTypeDocumentComponent,
    UnassociatedMobileNumberComponent,
    UnexpectedErrorScreenComponent,
  ],
  templateUrl: './register.page.html',
  host: { class: 'ion-page mz-plain' },
})
export class RegisterPage {
  private readonly router = inject(Router);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly authToBeHttpService = inject(AuthToBeHttpService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly session = inject(AuthLoginNative2BeService);
  private readonly registration = inject(RegistrationService);
  private readonly smsReceiver = inject(SmsReceiver);
  private readonly left = pageLeft();

  private readonly typeAccess = flowAddress(this.router).access;
  private readonly isOwner = this.typeAccess === 'owner';
  private readonly firstStep = getRegisterStep(this.typeAccess, FIRST);

  protected readonly registerValues = signal<AuthUserData>({ document: null });
  /** Consent to offers. */
  protected readonly chkPN = signal(true);
  /** Lines that can get the code. */
  protected readonly producList = signal<readonly CodeChannelOption[]>([]);
  protected readonly typeService = signal<'Movil' | 'Hogar'>('Movil');
  protected readonly step = signal<AuthStep>(this.firstStep);
  protected readonly shown = computed(() => stepName(this.step()));
  /** True when the customer comes from the sign-in with an unknown document: it is checked without typing it again. */
  protected readonly validateUserAutomatic = signal(this.isDocumentInAddress());
  /** Why the document was refused. The failures of each reason are counted separately. */
  protected readonly validateDocumentStopper = signal<'noProduct' | 'registeredDocument'>(
    'registeredDocument',
  );
  protected readonly viewStopperDescription = signal<ExistingAccountView>('hasDocumentRegistered');
  protected readonly typeBlackList = signal<'document' | 'email'>('document');
  protected readonly fromFlowBlackList = computed(() => {
    const flow = this.validateUserAutomatic() ? 'log_reg' : 'registro';
    return `${flow}_${this.typeBlackList() === 'email' ? 'correo' : 'doc'}`;
  });
  protected readonly lockFromScreen = signal<LockFromScreen>('');
  protected readonly infoError = signal<FailedCall | null>(null);
  /** True once the code is accepted: there is no way back any more. */
  protected readonly viewSpinnerServiceProcess = signal(false);
  /** True where the page shows its back bar. Stoppers and the keypad have their own. */
  protected readonly hasBackBar = computed(
    () =>
      'stepRegister' in this.step() &&
      !['step-3-enter-password', 'step-success'].includes(this.shown()),
  );
  /** Number whose captcha was solved: its code is sent at once. */
  protected readonly passedNumber = signal('');
  /** Called when the captcha on the screen is solved; null when it shows after a stopper. */
  private afterCaptcha: (() => void) | null = null;

  constructor() {
    void inject(StatusBar).set('default', '#FFFFFF');
    focusSteps(this.shown);
  }

  protected validateDocumentAndRedirect(result: DocumentResult): void {
    const { document, fullName, lastName, firstName, product: products = [] } = result.response;
    const { consentValue } = result;
    this.registerValues.set({ document, fullName, lastName, firstName, products, consentValue });
    if (result.as === 'accepted') {
      const goOn = () => void this.go(EMAIL, 'step-2-validate-email');
      this.validateFilter(products);
      this.authToBeService.removeAllStorageAttempts(['owner']);
      this.authToBeService.startCodeCount(document.documentNumber, flowAddress(this.router));
      if (this.authToBeService.needsCaptcha(this.registerValues())) this.askForCaptcha(goOn);
      else goOn();
    } else if (result.as === 'locked') this.stop('step-screen-blocked');
    else if (result.as === 'refused') this.refuse(result.reason);
    else this.fail(result);
  }

  protected validateEmailAndRedirect(result: EmailResult): void {
    const { email, consentValue } = result;
    this.registerValues.update((values) => ({
      ...values,
      email,
      consentValue: consentValue ?? values.consentValue,
    }));
    if (result.as === 'accepted') {
      this.authToBeService.removeValidatesStepsAndValuesByFlow(
        'register',
        'owner',
        'blackListEmail',
      );
      this.askForPassword();
    } else if (result.as === 'refused') this.refuse(result.reason);
    else this.fail(result);
  }

  protected validatePasswortAndRedirect(password: string): void {
    this.registerValues.update((values) => ({ ...values, password }));
    const [line, ...others] = this.producList();
    if (!line) this.stop('step-unassociated-mobile-number');
    else if (!others.length) this.validatePhoneNumberAndRedirect(line);
    else void this.go(LINES, 'step-select-list-option');
  }

  protected validateItemSelectedAndRedirect(result: OptionResult): void {
    if (result.as === 'locked') return this.stop('step-screen-blocked');
    this.getDepthValueOfPhoneSelected(result.response.value);
    if (result.as === 'accepted') void this.go(CODE, 'step-sms-code-validate');
    else this.fail(result);
  }

  protected validatePhoneNumbreAndRedirect(result: NumberResult): void {
    this.registerValues.set({ document: null, phoneNumber: result.phoneNumber });
    this.passedNumber.set('');
    if (result.as === 'captcha')
      this.askForCaptcha(() => {
        this.passedNumber.set(result.phoneNumber);
        this.step.set(this.firstStep);
      });
    else if (result.as === 'accepted') {
      this.authToBeService.removeValidatesStepsAndValuesByFlow('register', 'user');
      void this.go(CODE_OF_USER, 'step-sms-code-validate');
    } else if (result.as === 'refused') this.refuse(result.reason);
    else if (result.as === 'locked') this.stop('step-screen-blocked');
    else this.fail(result);
  }

  protected verifyCode(result: CodeResult): void {
    if (result.as === 'accepted') this.finish(result.jwt);
    else if (result.as === 'captcha')
      this.askForCaptcha(() => {
        this.authToBeService.removeValidatesStepsAndValuesByFlow('register', this.typeAccess);
        void this.go(this.isOwner ? CODE : CODE_OF_USER, 'step-sms-code-validate');
      });
    else if (result.as === 'locked') {
      this.lockFromScreen.set('enter-otp');
      this.stop('step-screen-blocked');
    } else if (result.as !== 'open') this.fail(result);
  }

  protected validateCaptchaAndRedirect(result: CaptchaResult): void {
    if (result.as === 'locked') {
      this.lockFromScreen.set('captcha');
      this.stop('step-screen-blocked');
    } else if (result.as !== 'accepted') this.fail(result);
    else if (this.afterCaptcha) this.afterCaptcha();
    else this.step.set(this.firstStep);
  }

  protected tryAgainButtonLockScreen(
    record: Pick<AccessAttemptRecord, 'resumeToStep'> | null,
  ): void {
    this.validateUserAutomatic.set(false);
    this.afterCaptcha = null;
    this.step.set(record?.resumeToStep ?? this.firstStep);
  }

  protected askForPassword(): void {
    // the keypad stores these values, and somebody who only knows a document must not find its line there
    this.registerValues.update((values) => ({ ...values, password: '', phoneNumber: '' }));
    void this.go(PASSWORD, 'step-3-enter-password');
  }

  protected goBack(): void {
    switch (this.shown()) {
      case 'step-2-validate-email':
        return this.returnToFirst(); // to type another document
      case 'step-3-enter-password':
        return void this.go(EMAIL, 'step-2-validate-email');
      case 'step-select-list-option':
        return this.askForPassword();
      case 'step-sms-code-validate':
        return this.leaveCode();
      case 'step-captcha-validate':
        return this.leaveCaptcha();
      default:
        void this.router.navigateByUrl(`${authRoutes.login}/type-client/register`, {
          replaceUrl: true,
        });
    }
  }

  private leaveCode(): void {
    if (!this.isOwner) this.returnToFirst();
    else if (this.producList().length === 1) this.askForPassword();
    else void this.go(LINES, 'step-select-list-option');
  }

  private leaveCaptcha(): void {
    if (this.afterCaptcha) this.returnToFirst();
    else
      this.stop(
        this.validateDocumentStopper() === 'noProduct'
          ? 'step-screen-lock-non-registered'
          : 'step-screen-account-existing',
      );
  }

  private returnToFirst(): void {
    this.validateUserAutomatic.set(false);
    void this.go(FIRST, this.isOwner ? 'step-1-selec-tipo-doc' : 'step-1-enter-phone-number');
  }

  private askForCaptcha(next: () => void): void {
    this.afterCaptcha = next;
    this.validateDocumentStopper.set('registeredDocument');
    this.step.set({ stepRegister: 'step-captcha-validate' });
  }

  private validateFilter(products: readonly RegisterProduct[]): void {
    const { typeService, lines } = linesForCode(products);
    this.typeService.set(typeService);
    this.producList.set(lines);
  }

  private refuse(reason: Refusal): void {
    const stoppers: Record<Refusal, () => void> = {
      unknown: () => {
        this.viewStopperDescription.set('phoneNotFound');
        this.validateIntents();
      },
      registeredDocument: () => {
        this.viewStopperDescription.set('hasDocumentRegistered');
        this.authToBeService.removeValidatesStepsAndValuesByFlow('register', 'owner', 'noProduct');
        this.validateIntents();
      },
      noProduct: () => {
        this.authToBeService.removeValidatesStepsAndValuesByFlow('register', 'owner');
        this.validateIntents('noProduct');
      },
      registeredEmail: () => {
        this.viewStopperDescription.set('emailIsRegistered');
        this.stop('step-screen-account-existing');
      },
      blackListDocument: () => this.redirectingLockScreenBlacklist('document'),
      blackListEmail: () => this.redirectingLockScreenBlacklist('email'),
    };
    stoppers[reason]();
  }

  /** Counts a failure of the first step, and shows the screen that `AuthToBeService` returns for it. */
  private validateIntents(reason: 'noProduct' | 'registeredDocument' = 'registeredDocument'): void {
    this.validateDocumentStopper.set(reason);
    const { document, phoneNumber } = this.registerValues();
    this.step.set(
      this.authToBeService.validateAccessAttemptsRegister({
        flow: 'register',
        access: this.typeAccess,
        document: document ?? phoneNumber,
        step: this.firstStep,
        reason,
      }),
    );
  }

  private redirectingLockScreenBlacklist(what: 'document' | 'email'): void {
    this.typeBlackList.set(what);
    this.stop('step-lock-screen-blacklist');
  }

  /** Sends a code to the customer's only line. The keypad stays on the screen until the code is sent. */
  private validatePhoneNumberAndRedirect(line: CodeChannelOption): void {
    if (this.authToBeService.isUserLocked({ document: null, phoneNumber: line.value }))
      return this.stop('step-screen-blocked');
    this.getDepthValueOfPhoneSelected(line.value);
    let start = 0;
    from(this.smsReceiver.requestPermissionSMSReceive())
      .pipe(
        switchMap(() => {
          start = performance.now();
          return this.authToBeHttpService.generateCodeOtp(codeRequest('register', line));
        }),
        takeUntil(this.left),
        finalize(() => this.reportSending(performance.now() - start)),
      )
      .subscribe({
        next: () => void this.go(CODE_OF_ONLY_LINE, 'step-sms-code-validate'),
        error: (error: unknown) => {
          if (isHandled(error)) return;
          this.observabilityService.recordError(error);
          this.fail(failedCall(error, 'MSGO', 'enviar_codigo_otp'));
        },
      });
  }

  /** Stores the line that gets the code, and its `flagOriginLine`, with which start-up asks for the products. */
  private getDepthValueOfPhoneSelected(phoneNumber: string): void {
    this.registerValues.update((values) => ({ ...values, phoneNumber }));
    const depth = this.registerValues().products?.findLast(
      ({ mobileNumber, flagOriginLine }) => mobileNumber === phoneNumber && flagOriginLine,
    )?.flagOriginLine;
    if (depth) this.authToBeService.setValueDepthValidateProducConvergent(depth);
  }

  private finish(jwt: string | undefined): void {
    const showsSuccess = this.isOwner && this.typeService() === 'Hogar';
    const [prefix, origen] = this.isOwner
      ? ['MSRU', 'registro_titular']
      : ['MSLO', 'validar_codigo_sms'];
    this.authToBeService.removeAllStorageAttempts();
    this.viewSpinnerServiceProcess.set(true);
    // the user of a line needs no account: the accepted code has brought the session
    from(this.isOwner ? this.registerUser(showsSuccess) : this.session.signIn(jwt))
      .pipe(takeUntil(this.left))
      .subscribe({
        next: () => showsSuccess && void this.go(SUCCESS, 'step-success'),
        error: (error: unknown) => {
          if (isHandled(error)) return;
          const isUnsure = this.isOwner && isUnanswered(error);
          this.fail({ ...failedCall(error, prefix, origen), isUnsure });
        },
      });
  }

  private registerUser(showsSuccess: boolean): Promise<void> {
    const values = this.registerValues();
    const { documentType, documentNumber } = values.document!;
    return this.registration.registerUser(
      {
        userId: documentNumber,
        documentType,
        documentNumber,
        email: values.email!,
        phoneNumber: values.phoneNumber!,
        password: values.password!,
        validationMethod: 'SMS',
        // names as the gateway has sent them: it does not know all of them for every customer
        fullName: values.fullName ?? null,
        lastName: values.lastName ?? null,
        firstName: values.firstName ?? null,
        consentValue: values.consentValue!,
        changeRegister: '0',
      },
      showsSuccess,
    );
  }

  private reportSending(tiempo_carga: number): void {
    const { document, phoneNumber } = this.registerValues();
    this.authToBeService.setValuesFirebaseService('registro_titular_loading_p4_view', {
      ...userDimensions({ document, phoneNumber }, 'register'),
      tiempo_carga,
    });
  }

  private isDocumentInAddress(): boolean {
    const { typeDocument, document } = this.router.parseUrl(this.router.url).queryParams;
    return !!typeDocument && !!document;
  }

  private fail(call: FailedCall): void {
    this.infoError.set(call);
    // too many wrong codes also lock the account at the gateway
    this.stop(call.isBlocked ? 'step-screen-blocked' : 'step-unexpected-error-screen');
  }

  private stop(screenLockStep: ScreenLockStep): void {
    this.step.set({ screenLockStep });
  }

  /** Opens a step. The address comes first, because the step reads it. */
  private async go(stepOrigin: number, stepRegister: RegisterStep): Promise<void> {
    this.afterCaptcha = null;
    await this.router.navigate([`${authRoutes.login}/register/${this.typeAccess}`], {
      queryParams: { stepOrigin },
    });
    this.step.set({ stepRegister });
  }
}
