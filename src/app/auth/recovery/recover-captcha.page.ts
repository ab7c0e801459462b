import { Component, inject } from '@angular/core';
import { takeUntil, timer } from 'rxjs';
import { pageLeft } from '../../core/in-view';
import { BackBarComponent } from '../back-bar.component';
import { CaptchaResult } from '../sign-in-records';
import { CaptchaValidationComponent } from '../steps/captcha-validation.component';
import { RecoveryService } from './recovery.service';

/** Asks for a captcha before the next code. */
@Component({
  selector: 'app-recover-captcha',
  imports: [BackBarComponent, CaptchaValidationComponent],
  template: `
    <app-back-bar (back)="leave()" />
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

  protected validateCaptchaAndRedirect(result: CaptchaResult): void {
    const { pages, events } = this.recovery.config;
    if (result.as === 'accepted') this.goOn();
    else if (result.as === 'locked') {
      this.recovery.report(events.captchaLocked);
      this.recovery.open(pages.blocked);
    } else this.recovery.fail(result);
  }

  /** Leaves the page. The captcha stays due: it shows again before the next code. */
  protected leave(): void {
    this.recovery.change({ infoUser: undefined });
    this.recovery.returnToStart();
  }

  /** Opens the step for the code, or the choice of where the code goes. */
  private goOn(): void {
    const { afterCaptcha, pages, pauses } = this.recovery.config;
    if (!this.recovery.state.infoUser) return this.recovery.open(pages.destinations);
    this.recovery.change({ toPasswordStep: afterCaptcha.toPasswordStep });
    timer(pauses.captcha)
      .pipe(takeUntil(this.left))
      .subscribe(() => this.recovery.open(afterCaptcha.page));
  }
}
