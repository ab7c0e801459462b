import { Component, inject } from '@angular/core';
import { LockScreenErrorComponent } from '../stoppers/lock-screen-error.component';
import { RecoveryService } from './recovery.service';

/** Too many codes or captchas: the way in is closed for a while. */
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
