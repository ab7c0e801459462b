import {
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { catchError, EMPTY, finalize, Observable, takeUntil, tap } from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { isHandled } from '../../core/api/handled-error';
import { focusField } from '../../core/focus-steps';
import { pageLeft, whileInView } from '../../core/in-view';
import { AuthToBeHttpService } from '../../core/session/auth-to-be-http.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { InputPatternDirective } from '../../shared/inputs/input-pattern.directive';
import { ATTEMPTS_ALLOWED, AuthToBeService, triesLeft, userIdOf } from '../auth-to-be.service';
import { failedCall } from '../failed-call';
import { flowAddress } from '../flow-address';
import { AuthUserData, CaptchaResult, StopReason } from '../sign-in-records';
import { userDimensions } from '../user-dimensions';

const TRIES_EVENTS: Readonly<Record<number, string>> = {
  3: 'captcha_error_2_int_msj',
  4: 'captcha_error_1_int_msj',
};

/** Asks for the digits on a picture, so that somebody who has failed before proves to be human. */
@Component({
  selector: 'app-captcha-validation',
  imports: [InputPatternDirective, IonButton, IonContent, IonFooter],
  templateUrl: './captcha-validation.component.html',
  styleUrl: './captcha-validation.component.scss',
})
export class CaptchaValidationComponent {
  readonly dataUser = input.required<AuthUserData>();
  /** Why a registration was stopped: the failures of each reason have a record of their own. */
  readonly validateDocumentStopper = input<StopReason>();
  readonly validateUserAutomatic = input(false);
  readonly sendValidateCodeCaptcha = output<CaptchaResult>();

  private readonly authToBeHttpService = inject(AuthToBeHttpService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly left = pageLeft();
  private readonly address = flowAddress(inject(Router));
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly who = computed(() => ({ userId: userIdOf(this.dataUser()) }));
  private readonly failures = linkedSignal(() => {
    const { flow, access } = this.address;
    const reason = this.validateDocumentStopper();
    const record = this.authToBeService.attempts(flow, access, reason).current;
    return record?.validationCaptcha?.accessCountByCaptcha ?? 0;
  });
  private sentAt = 0;

  protected readonly code = signal('');
  protected readonly imgCaptcha = signal('');
  protected readonly isLoading = signal(false);
  protected readonly inputStatus = signal(false);
  protected readonly tries = computed(() => triesLeft(this.failures(), 'intento'));

  constructor() {
    whileInView(() => {
      if (this.imgCaptcha()) return EMPTY.subscribe();
      this.spinner.showExternalSpinner$({ text: 'Estamos verificando' });
      return this.getCaptcha()
        .pipe(finalize(() => this.spinner.hideExternalSpinner$()))
        .subscribe(() => this.report('captcha_view'));
    });
  }

  protected reloadCaptcha(): void {
    if (this.isLoading()) return;
    this.isLoading.set(true);
    this.report('captcha_cambiar_click');
    this.getCaptcha()
      .pipe(finalize(() => this.isLoading.set(false)))
      .subscribe();
  }

  protected validateStateInput(code: string): void {
    this.code.set(code);
    this.inputStatus.set(false);
  }

  protected validateCode(): void {
    if (!this.code() || this.isLoading()) return;
    this.isLoading.set(true);
    this.inputStatus.set(false);
    this.report('captcha_validar_click');
    this.sentAt = performance.now();
    this.authToBeHttpService
      .getValidateCaptcha({ ...this.who(), codeCaptcha: this.code() })
      .pipe(
        takeUntil(this.left),
        finalize(() => {
          this.isLoading.set(false);
          this.report('captcha_loading');
        }),
      )
      .subscribe({
        next: () => {
          const { flow, access, stepOrigin } = this.address;
          const isReset = flow === 'register';
          this.authToBeService.dropCaptcha(this.dataUser());
          this.authToBeService.updateStepWhenValidatingCaptcha(
            access,
            flow,
            stepOrigin,
            isReset,
            this.validateDocumentStopper(),
          );
          this.sendValidateCodeCaptcha.emit({ as: 'accepted' });
        },
        error: (error: unknown) => {
          if ((error as { status?: number }).status === 400) this.countFailure();
          else this.fail(error, 'MSVC');
        },
      });
  }

  /** Shows a new picture. */
  private getCaptcha(): Observable<unknown> {
    return this.authToBeHttpService.getCaptcha(this.who()).pipe(
      tap((reply) => {
        const picture = /href='(.*?)'\/><\/g><\/svg>/s.exec(reply?.image ?? '')?.[1];
        if (!picture) throw new Error('The captcha has no picture.');
        this.imgCaptcha.set(picture);
        this.focus();
      }),
      takeUntil(this.left),
      catchError((error: unknown) => {
        this.fail(error, 'MSGC');
        return EMPTY;
      }),
    );
  }

  private countFailure(): void {
    const { flow, access } = this.address;
    const { document, phoneNumber } = this.dataUser();
    this.inputStatus.set(true);
    this.focus();
    this.report('captcha_error');
    const count = this.authToBeService.countCaptchaFailure({
      flow,
      access,
      reason: this.validateDocumentStopper(),
      document: document ?? phoneNumber,
    });
    this.failures.set(count);
    if (TRIES_EVENTS[count]) this.report(TRIES_EVENTS[count]);
    if (count >= ATTEMPTS_ALLOWED) this.sendValidateCodeCaptcha.emit({ as: 'locked' });
  }

  private fail(error: unknown, prefix: string): void {
    if (isHandled(error)) return;
    this.observabilityService.recordError(error);
    this.sendValidateCodeCaptcha.emit(failedCall(error, prefix, 'imagen_captcha'));
  }

  private focus(): void {
    // the field is disabled until the call has ended
    focusField(() => this.field().nativeElement);
  }

  private report(event: string): void {
    const { flow, flowWord, access, accessWord, stepOrigin } = this.address;
    const prefix = {
      login: access === 'owner' ? 'login_titular' : `login_usuario_p${stepOrigin === 1 ? 1 : 2}`,
      register: `${this.validateUserAutomatic() ? 'reg_log' : `reg_${accessWord}`}_p${stepOrigin}`,
      'password-recover': flowWord,
      'mail-recover': flowWord,
    }[flow];
    this.authToBeService.setValuesFirebaseService(`${prefix}_${event}`, {
      // reports of a recovery say "usuario", although the customer is always an owner
      ...userDimensions(this.dataUser(), flow, accessWord || 'usuario'),
      tiempo_carga: this.sentAt && performance.now() - this.sentAt,
    });
  }
}
