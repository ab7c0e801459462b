import { Component, inject } from '@angular/core';
import { RecoveryService } from '../recovery/recovery.service';
import { LockScreenBlacklistComponent } from '../stoppers/lock-screen-blacklist.component';

/** Says that the gateway refuses the new address. */
@Component({
  selector: 'app-mail-recover-blacklist',
  imports: [LockScreenBlacklistComponent],
  template: `
    <app-lock-screen-blacklist
      typeBlackList="email"
      flowIncome="cambio_correo"
      [dataUser]="user"
      (tryAgainAction)="recovery.returnToStart()"
    />
  `,
  host: { class: 'ion-page mz-plain' },
})
export class BlacklistPage {
  protected readonly recovery = inject(RecoveryService);
  protected readonly user = {
    ...this.recovery.user,
    email: this.recovery.state.emailToUpdate,
  };
}
