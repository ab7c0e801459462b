import { Component, inject } from '@angular/core';
import { Phone } from '../../platform/phone';
import { BackBarComponent } from '../back-bar.component';
import { RecoveryService } from '../recovery/recovery.service';
import { InputPasswordComponent } from '../steps/input-password.component';

@Component({
  selector: 'app-password-recover-step3',
  imports: [BackBarComponent, InputPasswordComponent],
  template: `
    <app-back-bar [hasArrow]="isIphone" (back)="recovery.openOnBoarding()" />
    <app-input-password
      title="Crea tu contraseña de 6 dígitos"
      flowIncome="register_password"
      [dataUser]="user"
      (sendValuesPassword)="repeat($event)"
    />
  `,
  host: { class: 'ion-page mz-plain' },
})
export class NewPasswordPage {
  protected readonly recovery = inject(RecoveryService);
  /** The code is used up: nothing leads back to it. Without a key of its own a phone needs a way out all the same. */
  protected readonly isIphone = inject(Phone).isIos;
  /** The keypad stores whom it is for; the customer's contacts are no business of it. */
  protected readonly user = { document: this.recovery.document };

  constructor() {
    this.recovery.report('cambio_clave_p2_clave_view');
  }

  protected repeat(currentPassword: string): void {
    this.recovery.change({ currentPassword });
    this.recovery.open('password-recover/flow/step-4');
  }
}
