import { Component, inject, signal } from '@angular/core';
import { EMPTY, finalize, map, Observable, Subscription, takeUntil, tap, timer } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { orFound } from '../../core/api/until-found';
import { pageLeft, whileInView } from '../../core/in-view';
import { SendingService } from '../../core/sending.service';
import { AuthToBeHttpService } from '../../core/session/auth-to-be-http.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { AuthToBeService } from '../auth-to-be.service';
import { BackBarComponent } from '../back-bar.component';
import { codeRequest } from '../code-request';
import { RegisterHttpsService } from '../register-https.service';
import { CodeResult } from '../sign-in-records';
import { InputSmsCodeComponent } from '../steps/input-sms-code.component';
import { RecoverHttpService } from './recover-http.service';
import { RecoveryService } from './recovery.service';

const VERIFYING = { text: 'Estamos verificando' };

/** Asks for the code that proves who the customer is. In "mail-recover", an accepted code saves the new address. */
@Component({
  selector: 'app-recover-code',
  imports: [BackBarComponent, InputSmsCodeComponent],
  templateUrl: './recover-code.page.html',
  styles: `
    .change {
      min-height: var(--mz-target);
    }

    .mz-notice {
      text-align: start;

      p + p {
        margin-top: var(--mz-2);
      }
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class RecoverCodePage {
  protected readonly recovery = inject(RecoveryService);
  private readonly recoverHttpService = inject(RecoverHttpService);
  private readonly registerHttpsService = inject(RegisterHttpsService);
  private readonly authToBeHttpService = inject(AuthToBeHttpService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly sending = inject(SendingService);
  private readonly left = pageLeft();
  private readonly config = this.recovery.config;

  protected readonly isPassword = this.config.flow === 'password-recover';
  protected readonly user = this.recovery.user;
  protected readonly destination = this.recovery.state.infoUser!;
  protected readonly hasMobileLines = this.recovery.state.hasMobileLines;
  /** True once the code is accepted: it is used up, so there is no way back any more. */
  protected readonly isAccepted = signal(false);

  constructor() {
    this.recovery.reportCode(this.config.events.codeShown(this.recovery.state));
    // the page where the customer chooses a line sends the first code; without that page, this one sends it
    whileInView(() => (this.recovery.state.shouldSendOtp ? this.sendOTPCode() : EMPTY.subscribe()));
  }

  protected goBack(): void {
    if (this.hasMobileLines) this.recovery.open(this.config.pages.destinations, 'back');
    else this.recovery.returnToStart();
  }

  protected changeAddress(): void {
    this.recovery.reportCode('cambio_pass_p1_cod_email_camb_click');
    this.recovery.open('mail-recover/step-1');
  }

  protected verifyCode(result: CodeResult): void {
    const { pages, events, word } = this.config;
    const { type } = this.destination;
    if (result.as === 'accepted') this.accept();
    else if (result.as === 'captcha') this.recovery.open(pages.captcha);
    else if (result.as === 'locked') this.recovery.open(pages.blocked);
    else if (result.as === 'failed') this.recovery.fail(result);
    else {
      const eventsAfter = {
        wrong: `cambio_clave_codigo_incorrecto_${type === 'phone' ? 'sms' : 'mail'}_error`,
        expired: `${word}_caduco_error`,
        newCode: events.sentAgain[type],
      };
      this.recovery.reportCode(eventsAfter[result.after]);
    }
  }

  private accept(): void {
    this.isAccepted.set(true);
    this.recovery.reportCode(this.config.events.accepted[this.destination.type]);
    this.authToBeService.removeAllStorageAttempts(['owner']);
    (this.isPassword ? timer(this.config.pauses.accepted) : this.updateMail())
      .pipe(takeUntil(this.left))
      .subscribe({
        next: () => {
          this.recovery.change({ acceptedFor: this.config.flow });
          this.recovery.open(this.config.pages.accepted);
        },
        error: (error: unknown) => this.fail(error),
      });
  }

  private updateMail(): Observable<unknown> {
    const { document } = this.recovery;
    const { documentNumber: userId, emailToUpdate = '' } = this.recovery.state;
    const change = () =>
      this.recoverHttpService.changeMail({ ...document, userId, newmail: emailToUpdate }).pipe(
        map(() => emailToUpdate),
        orFound({
          find: () =>
            this.registerHttpsService
              .validateUser({ ...document, mailUser: ' ', validationType: '3' })
              .pipe(map((user) => (user?.mailUser === emailToUpdate ? emailToUpdate : undefined))),
          lost: (_, error) => {
            throw error;
          },
        }),
      );
    return this.sending
      .run(change, VERIFYING)
      .pipe(tap((currentEmail) => this.recovery.change({ currentEmail })));
  }

  private sendOTPCode(): Subscription {
    return this.whileVerifying(
      this.authToBeHttpService.generateCodeOtp({
        ...codeRequest(this.config.flow, this.destination),
        userId: this.recovery.state.documentNumber,
      }),
    ).subscribe({
      next: () => this.recovery.change({ shouldSendOtp: false }),
      error: (error: unknown) => this.fail(error),
    });
  }

  private whileVerifying(call: Observable<unknown>): Observable<unknown> {
    this.spinner.showExternalSpinner$(VERIFYING);
    return call.pipe(finalize(() => this.spinner.hideExternalSpinner$()));
  }

  private fail(error: unknown): void {
    if (!isHandled(error)) this.recovery.openError();
  }
}
