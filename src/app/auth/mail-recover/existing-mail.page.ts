import { Component, inject } from '@angular/core';
import { RecoveryService } from '../recovery/recovery.service';
import { ExistingAccountScreenComponent } from '../stoppers/existing-account-screen.component';

/** Says that the new address belongs to an account already. */
@Component({
  selector: 'app-mail-recover-existing-mail',
  imports: [ExistingAccountScreenComponent],
  template: `
    <app-existing-account-screen
      titleView="emailIsRegistered"
      [dataUser]="user"
      (tryAgainAction)="recovery.returnToStart()"
    />
  `,
  host: { class: 'ion-page mz-plain' },
})
export class ExistingMailPage {
  protected readonly recovery = inject(RecoveryService);
  protected readonly user = { ...this.recovery.user, email: this.recovery.state.emailToUpdate };
}
