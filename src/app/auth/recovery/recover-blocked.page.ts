import { Component, inject } from '@angular/core';
import { LockScreenErrorComponent } from '../stoppers/lock-screen-error.component';
import { RecoveryService } from './recovery.service';

/** Says that the way in is closed for a while, after too many codes or captchas. */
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

  protected report(moment: 'blocked' | 'blockedLeft'): void {
    const event = this.recovery.way.events[moment]?.[this.recovery.state.infoUser?.type ?? 'phone'];
    if (event) this.recovery.report(event);
  }
}
