import { Component, inject } from '@angular/core';
import { LockScreenErrorComponent } from '../stoppers/lock-screen-error.component';
import { RecoveryService } from './recovery.service';

/** Says that the recovery is locked for a while, after too many codes or captchas. */
@Component({
  selector: 'app-recover-blocked',
  imports: [LockScreenErrorComponent],
  template: `<app-lock-screen-error (onStartClick)="report('blockedLeft')" />`,
  host: { class: 'ion-page mz-plain' },
})
export class RecoverBlockedPage {
  private readonly recovery = inject(RecoveryService);

  constructor() {
    this.report('blocked');
  }

  /** Reports the lock. The event depends on where the codes went; before that was chosen, there is none. */
  protected report(moment: 'blocked' | 'blockedLeft'): void {
    const { infoUser } = this.recovery.state;
    const event = infoUser && this.recovery.config.events[moment]?.[infoUser.type];
    if (event) this.recovery.report(event);
  }
}
