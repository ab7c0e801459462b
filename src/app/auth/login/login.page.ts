import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { firstValueFrom, takeUntil } from 'rxjs';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { errorCode, isHandled } from '../../core/api/handled-error';
import { pageLeft } from '../../core/in-view';
import { AuthLoginNative2BeService } from '../../core/session/auth-login-native2be.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { StorageService } from '../../core/storage/storage.service';
import { StatusBar } from '../../platform/status-bar';
import { authRoutes } from '../auth-routes';
import { AuthToBeService } from '../auth-to-be.service';
import { LoginServiceToBe } from '../login-to-be.service';
import { AuthStep, AuthStepResult, AuthUserData } from '../sign-in-records';
import { InputPasswordComponent } from '../steps/input-password.component';
import { SelectTypeDocumentComponent } from '../steps/select-type-document.component';
import { LockScreenErrorComponent } from '../stoppers/lock-screen-error.component';
import { NonRegisteredAccountComponent } from '../stoppers/non-registered-account.component';
import { UnexpectedErrorScreenComponent } from '../stoppers/unexpected-error-screen.component';

const DOCUMENT = { stepLogin: 'step-1-login-document' } as const;
const PASSWORD = { stepLogin: 'step-2-login-password' } as const;

/**
 * Signs a document's holder in, step by step. It never opens the home itself: a stored session
 * brings back the start-up page, which loads the products.
 */
@Component({
  selector: 'app-login',
  imports: [
    InputPasswordComponent,
    IonButton,
    IonHeader,
    IonToolbar,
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
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly loginServiceToBe = inject(LoginServiceToBe);
  private readonly authLoginNative2BeService = inject(AuthLoginNative2BeService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly left = pageLeft();

  protected readonly loginValues = signal<AuthUserData>({ document: null });
  protected readonly infoError = signal<AuthStepResult | null>(null);
  protected readonly step = signal<AuthStep>(this.firstStep());
  protected readonly shown = computed(() => Object.values(this.step())[0]);
  protected readonly canGoBack = computed(() => 'stepLogin' in this.step());

  constructor() {
    void inject(StatusBar).set('default', '#FFFFFF');
  }

  protected validateDocumentAndRedirect(result: AuthStepResult): void {
    this.loginValues.set({ document: result.response?.document ?? null, phoneNumber: '' });
    if (result.status === 200) this.go(PASSWORD, 2);
    else if (result.status === 404) this.stop('step-screen-lock-non-registered');
    else this.stopFor(result);
  }

  protected async getPassword(password: string): Promise<void> {
    const { documentType, documentNumber } = this.loginValues().document!;
    this.spinner.showExternalSpinner$({ isLoginSpinner: true });
    this.storage.setData('startTimeLoadingLogin', String(performance.now()));
    this.firebaseAnalytics.logGenericFirebaseEvent('view_onb_carga_login', {
      documento: documentNumber,
      origen: 'login_titular',
    });
    try {
      const reply = await firstValueFrom(
        this.loginServiceToBe
          .loginDocument({ documentType, userId: documentNumber, flagValidate: '1', password })
          .pipe(takeUntil(this.left)),
        { defaultValue: null },
      );
      if (!reply) return this.spinner.hideExternalSpinner$(); // the page was left
      this.authToBeService.setValueDepthValidateProducConvergent('3');
      await this.authLoginNative2BeService.secureStorage.set('jwt_login_tobe', reply.jwt);
      this.loginServiceToBe.statePassword.next('password-valid');
      // the start-up page takes over, under the same loader
      await this.authLoginNative2BeService.decodeJWTAndSetInfoUser();
    } catch (error) {
      this.spinner.hideExternalSpinner$();
      this.refuse(error);
    }
  }

  protected backArrowRedirect(): void {
    if (this.shown() === PASSWORD.stepLogin) this.go(DOCUMENT, 1);
    else
      void this.router.navigateByUrl(`${authRoutes.login}/type-client/login`, { replaceUrl: true });
  }

  protected tryAgain(): void {
    this.step.set(DOCUMENT);
  }

  /** Recovery sends the customer back to the password, with the record that the keypad has stored. */
  private firstStep(): AuthStep {
    const isReturning = this.storage.getData('returnToLoginPassword') !== null;
    this.storage.removeData('returnToLoginPassword');
    const user = isReturning ? this.storage.getJsonData<AuthUserData>('dataUserStorage') : null;
    if (!user?.document) return DOCUMENT;
    this.loginValues.set(user);
    return PASSWORD;
  }

  private refuse(error: unknown): void {
    const { status } = error as { status?: number };
    if (status === 400) return this.loginServiceToBe.statePassword.next('password-incorrect');
    this.loginServiceToBe.statePassword.next('password-valid'); // frees the keypad
    if (!isHandled(error)) this.stopFor({ status, codigo_error: errorCode('MSLD', error) });
  }

  private stopFor(result: AuthStepResult): void {
    this.infoError.set(result);
    const isBlocked = result.status === 423 || result.status === 100;
    this.stop(isBlocked ? 'step-login-screen-blocked' : 'step-unexpected-error-screen');
  }

  private stop(
    screenLockStep: Extract<AuthStep, { screenLockStep: unknown }>['screenLockStep'],
  ): void {
    this.step.set({ screenLockStep });
  }

  /** The address tells the other pages of the flow how far the customer has come. */
  private go(step: AuthStep, stepOrigin: number): void {
    this.step.set(step);
    void this.router.navigate([`${authRoutes.login}/login/owner`], { queryParams: { stepOrigin } });
  }
}
