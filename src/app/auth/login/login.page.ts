import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { firstValueFrom, takeUntil } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { isHandled } from '../../core/api/handled-error';
import { focusSteps } from '../../core/focus-steps';
import { pageLeft } from '../../core/in-view';
import { AuthLoginNative2BeService } from '../../core/session/auth-login-native2be.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { leaveMark } from '../../core/start-up/start-marks';
import { StorageService } from '../../core/storage/storage.service';
import { StatusBar } from '../../platform/status-bar';
import { authRoutes } from '../addresses';
import { getLoginStep, stepName } from '../auth-flow';
import { AuthToBeService } from '../auth-to-be.service';
import { BackBarComponent } from '../back-bar.component';
import { failedCall } from '../failed-call';
import { flowAddress } from '../flow-address';
import { FlowStateStore } from '../flow-state.store';
import { LoginServiceToBe } from '../login-to-be.service';
import { NewLoaderSupportComponent } from '../new-loader-support.component';
import {
  AccessAttemptRecord,
  AuthStep,
  AuthUserData,
  CaptchaResult,
  CodeResult,
  DocumentResult,
  FailedCall,
  NumberResult,
  ScreenLockStep,
} from '../sign-in-records';
import { CaptchaValidationComponent } from '../steps/captcha-validation.component';
import { InputPasswordComponent } from '../steps/input-password.component';
import { InputSmsCodeComponent } from '../steps/input-sms-code.component';
import { InputValidationPhoneNumberComponent } from '../steps/input-validation-phone-number.component';
import { SelectTypeDocumentComponent } from '../steps/select-type-document.component';
import { ExistingAccountScreenComponent } from '../stoppers/existing-account-screen.component';
import { LockScreenErrorComponent } from '../stoppers/lock-screen-error.component';
import { NonRegisteredAccountComponent } from '../stoppers/non-registered-account.component';
import { UnexpectedErrorScreenComponent } from '../stoppers/unexpected-error-screen.component';
import { keptUser, takeReturnToPassword } from '../return-to-password';

/** Values of "stepOrigin" in the address, where the components of the steps read them. */
const FIRST = 1;
const PASSWORD = 2;
const CODE = 3;

/**
 * Signs customers in, step by step: an owner with document and password, the user of a mobile line with a code. It
 * never opens the home itself: once a session is stored, the start-up page shows again and loads the products.
 */
@Component({
  selector: 'app-login',
  imports: [
    BackBarComponent,
    CaptchaValidationComponent,
    ExistingAccountScreenComponent,
    InputPasswordComponent,
    InputSmsCodeComponent,
    InputValidationPhoneNumberComponent,
    LockScreenErrorComponent,
    NonRegisteredAccountComponent,
    SelectTypeDocumentComponent,
    UnexpectedErrorScreenComponent,
  ],
  templateUrl: './login.page.html',
  host: { class: 'ion-page mz-plain' },
})
export class LoginPage {
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly flowState = inject(FlowStateStore);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly loginServiceToBe = inject(LoginServiceToBe);
  private readonly authLoginNative2BeService = inject(AuthLoginNative2BeService);
  private readonly analytics = inject(AnalyticsService);
  private readonly left = pageLeft();

  private readonly typeAccess = flowAddress(this.router).access;
  private readonly attempts = this.authToBeService.attempts('login', this.typeAccess);
  private readonly firstStep = getLoginStep(this.typeAccess, FIRST)!;

  protected readonly loginValues = signal<AuthUserData>({ document: null });
  protected readonly infoError = signal<FailedCall | null>(null);
  /** Number whose captcha was solved: its code is sent at once. */
  protected readonly passedNumber = signal('');
  /** Called when the captcha on the screen is solved; when null, the first step follows. */
  private afterCaptcha: (() => void) | null = null;
  protected readonly step = signal<AuthStep>(this.validateResumeOrInitFlow());
  protected readonly shown = computed(() => stepName(this.step()));

  constructor() {
    void inject(StatusBar).set('default', '#FFFFFF');
    focusSteps(this.shown);
    // after a reload the address may name a later step, but the texts that were typed before are gone
    const isFirst = this.shown() === stepName(this.firstStep);
    if (isFirst && flowAddress(this.router).stepOrigin !== FIRST) this.go(FIRST);
  }

  protected validateDocumentAndRedirect(result: DocumentResult): void {
    this.loginValues.set({ document: result.response.document, phoneNumber: '' });
    if (result.as === 'accepted') {
      this.authToBeService.removeAllStorageAttempts(['owner']);
      this.go(PASSWORD);
    } else if (result.as === 'refused') this.validateIntents();
    else if (result.as === 'locked') this.stop('step-login-screen-blocked');
    else this.fail(result);
  }

  protected validatePhoneNumberAndRedirect(result: NumberResult): void {
    this.loginValues.set({ document: null, phoneNumber: result.phoneNumber });
    this.passedNumber.set('');
    if (result.as === 'captcha')
      this.askForCaptcha(() => {
        this.passedNumber.set(result.phoneNumber);
        this.step.set(this.firstStep);
      });
    else if (result.as === 'accepted') {
      this.authToBeService.removeValidatesStepsAndValuesByFlow('login', 'user');
      this.go(CODE);
    } else if (result.as === 'refused') this.validateIntents();
    else if (result.as === 'locked') this.stop('step-login-screen-blocked');
    else this.fail(result);
  }

  protected async getPassword(password: string): Promise<void> {
    const { documentType, documentNumber } = this.loginValues().document!;
    this.spinner.showExternalSpinner$({ instead: NewLoaderSupportComponent });
    const start = performance.now();
    const details = { documento: documentNumber, origen: 'login_titular' };
    void this.analytics.report({ firebasePlain: ['view_onb_carga_login', details] });
    try {
      const reply = await firstValueFrom(
        this.loginServiceToBe
          .loginDocument({ documentType, userId: documentNumber, flagValidate: '1', password })
          .pipe(takeUntil(this.left)),
        { defaultValue: undefined },
      );
      if (reply === undefined) return this.spinner.hideExternalSpinner$(); // the page was left
      this.authToBeService.setValueDepthValidateProducConvergent('3');
      leaveMark(this.storage, 'startTimeLoadingLogin', String(start));
      await this.signIn(reply?.jwt);
    } catch (error) {
      this.spinner.hideExternalSpinner$();
      this.refuse(error);
    }
  }

  protected async verifyCode(result: CodeResult): Promise<void> {
    if (result.as === 'accepted') {
      this.spinner.showExternalSpinner$({ instead: NewLoaderSupportComponent });
      try {
        await this.signIn(result.jwt);
      } catch (error) {
        this.spinner.hideExternalSpinner$();
        this.fail(failedCall(error, 'MSLO'));
      }
    } else if (result.as === 'captcha')
      this.askForCaptcha(() => this.step.set({ stepLogin: 'step-2-login-sms' }));
    else if (result.as === 'locked') {
      this.validateIntents();
      this.stop('step-login-screen-blocked');
    } else if (result.as !== 'open') this.fail(result);
  }

  protected validateCaptchaAndRedirect(result: CaptchaResult): void {
    if (result.as === 'locked') this.stop('step-login-screen-blocked');
    else if (result.as !== 'accepted') this.fail(result);
    else if (this.afterCaptcha) this.afterCaptcha();
    else this.step.set(this.firstStep);
  }

  protected tryAgainButtonLockScreen(): void {
    this.afterCaptcha = null;
    this.step.set(this.stepAfterStop());
  }

  protected backArrowRedirect(): void {
    const isOwner = this.typeAccess === 'owner';
    if (this.shown() === stepName(this.firstStep))
      void this.router.navigateByUrl(`${authRoutes.login}/type-client/login`, { replaceUrl: true });
    else if (this.shown() !== 'step-captcha-validate' || this.afterCaptcha) this.go(FIRST);
    else if (isOwner) this.stop('step-screen-lock-non-registered');
    else if ((this.attempts.current?.accessCount ?? 0) < 2) this.step.set(this.firstStep);
    else this.stop('step-screen-account-existing');
  }

  /** Step that the page shows first: after a recovery the password, and while a captcha is due the captcha. */
  private validateResumeOrInitFlow(): AuthStep {
    const isReturning = takeReturnToPassword(this.storage);
    const password = getLoginStep('owner', PASSWORD)!;
    const record = this.attempts.current;
    const step = isReturning ? password : this.stepAfterStop();
    const user = stepName(step) === stepName(password) ? keptUser(this.storage) : userOf(record);
    if (!user?.document && !user?.phoneNumber) return this.firstStep;
    this.loginValues.set(user);
    // "forgot my password" starts a recovery for this document
    if (user.document) this.flowState.setState(user.document);
    return step;
  }

  /** Step after a stopper: the captcha if one is due and no lock runs, otherwise the first step. */
  private stepAfterStop(): AuthStep {
    const { resumeToStep } = this.attempts.current ?? {};
    const isCaptcha = resumeToStep && stepName(resumeToStep) === 'step-captcha-validate';
    const isLocked = this.authToBeService.isLocked(flowAddress(this.router));
    return isCaptcha && !isLocked ? resumeToStep : this.firstStep;
  }

  private askForCaptcha(next: () => void): void {
    this.afterCaptcha = next;
    this.step.set({ stepLogin: 'step-captcha-validate' });
  }

  private async signIn(jwt: string | undefined): Promise<void> {
    this.authToBeService.removeAllStorageAttempts();
    // the start-up page takes over, under the same loader
    await this.authLoginNative2BeService.signIn(jwt);
  }

  private refuse(error: unknown): void {
    const { status } = error as { status?: number };
    if (status === 400) return this.loginServiceToBe.statePassword.next('password-incorrect');
    this.loginServiceToBe.statePassword.next('password-valid'); // frees the keypad
    if (!isHandled(error)) this.fail(failedCall(error, 'MSLD'));
  }

  private fail(call: FailedCall): void {
    this.infoError.set(call);
    if (call.isBlocked) this.validateIntents(true);
    this.stop(call.isBlocked ? 'step-login-screen-blocked' : 'step-unexpected-error-screen');
  }

  /** Counts a failure of the first step, and shows the screen that `AuthToBeService` returns for it. */
  private validateIntents(blockedByService = false): void {
    const { document, phoneNumber } = this.loginValues();
    this.step.set(
      this.authToBeService.validateAccessAttemptsLogin({
        flow: 'login',
        access: this.typeAccess,
        document: document ?? phoneNumber,
        step: this.firstStep,
        blockedByService,
      }),
    );
  }

  private stop(screenLockStep: ScreenLockStep): void {
    this.step.set({ screenLockStep });
  }

  private go(stepOrigin: typeof FIRST | typeof PASSWORD | typeof CODE): void {
    this.afterCaptcha = null;
    this.step.set(getLoginStep(this.typeAccess, stepOrigin)!);
    void this.router.navigate([`${authRoutes.login}/login/${this.typeAccess}`], {
      queryParams: { stepOrigin },
    });
  }
}

/** The customer whose failures the record counts. */
function userOf(record: AccessAttemptRecord | null): AuthUserData | null {
  if (!record?.document) return null;
  return typeof record.document === 'string'
    ? { document: null, phoneNumber: record.document }
    : { document: record.document, phoneNumber: '' };
}
