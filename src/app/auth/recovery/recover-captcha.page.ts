import { Component, inject } from '@angular/core';
import { takeUntil, timer } from 'rxjs';
import { pageLeft } from '../../core/in-view';
import { BackBarComponent } from '../back-bar.component';
import { AuthStepResult } from '../sign-in-records';
import { CaptchaValidationComponent } from '../steps/captcha-validation.component';
import { RecoveryService } from './recovery.service';

/** Stands between too many codes. */
@Component({
  selector: 'app-recover-captcha',
  imports: [BackBarComponent, CaptchaValidationComponent],
  template: `
    <app-back-bar (back)="returnToCode('back')" />
    <app-captcha-validation
      [dataUser]="user"
      (sendValidateCodeCaptcha)="validateCaptchaAndRedirect($event)"
    />
  `,
  host: { class: 'ion-page mz-plain' },
})
export class RecoverCaptchaPage {
  private readonly recovery = inject(RecoveryService);
  private readonly left = pageLeft();
  protected readonly user = this.recovery.user;

  protected validateCaptchaAndRedirect({ status, message }: AuthStepResult): void {
    const { pages, events } = this.recovery.way;
    if (status === 200) this.returnToCode('forward');
    else if (status === 400 && message === 'validacion_captcha') {
      this.recovery.report(events.captchaLocked);
      this.recovery.open(pages.blocked);
    } else this.recovery.openError();
  }

  protected returnToCode(direction: 'forward' | 'back'): void {
    const { afterCaptcha, pauses } = this.recovery.way;
    this.recovery.change({ shouldSendOtp: false, toPasswordStep: afterCaptcha.toPasswordStep });
    timer(pauses.captcha)
      .pipe(takeUntil(this.left))
      .subscribe(() => this.recovery.open(afterCaptcha.page, direction));
  }
}
