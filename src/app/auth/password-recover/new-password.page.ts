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
  /** True on iPhones, which have no back key: there the page shows an arrow, which leaves the recovery. */
  protected readonly isIphone = inject(Phone).isIos;
  /** Customer for the keypad, without contacts: the keypad stores this customer, and contacts must not be stored. */
  protected readonly user = { document: this.recovery.document };

  constructor() {
    this.recovery.report('cambio_clave_p2_clave_view');
  }

  protected repeat(currentPassword: string): void {
    this.recovery.change({ currentPassword });
    this.recovery.open('password-recover/flow/step-4');
  }
}
