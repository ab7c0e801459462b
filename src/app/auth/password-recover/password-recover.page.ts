import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { finalize, Subscription } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { whileInView } from '../../core/in-view';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { gatewayCode } from '../failed-call';
import { RecoveryService } from '../recovery/recovery.service';
import { RegisterHttpsService } from '../register-https.service';
import { ValidatedUser } from '../sign-in-records';
import { codeDestinations } from './code-destinations';

/** Page that says that the password cannot be changed for now. */
const CLOSED = 'password-recover/stopper-no-migrados';

/** Finds out where a code can go, and opens the first step. It shows only the spinner. */
@Component({
  selector: 'app-password-recover',
  imports: [IonContent],
  template: '<ion-content />',
  host: { class: 'ion-page mz-plain' },
})
export class PasswordRecoverPage {
  private readonly recovery = inject(RecoveryService);
  private readonly registerHttpsService = inject(RegisterHttpsService);
  private readonly spinner = inject(ExternalSpinnerService);

  constructor() {
    whileInView(() => this.findDestinations());
  }

  private findDestinations(): Subscription {
    const start = performance.now();
    this.spinner.showExternalSpinner$({ text: 'Estamos verificando' });
    return this.registerHttpsService
      .validateUser({ ...this.recovery.document, mailUser: ' ', validationType: '3' })
      .pipe(finalize(() => this.spinner.hideExternalSpinner$()))
      .subscribe({
        next: (reply) => {
          const tiempo_carga = performance.now() - start;
          this.recovery.report('cambio_clave_loading_p1_view', { tiempo_carga });
          this.begin(reply);
        },
        error: (error: unknown) => this.refuse(error),
      });
  }

  private begin(reply: ValidatedUser | null): void {
    const found = reply?.responseCode === '200' ? codeDestinations(reply) : null;
    if (!found) return this.recovery.openError();
    // a later try would not help: the operator has neither a line nor an address of this customer
    if (!found.hasMobileLines && !found.infoUser) return this.recovery.open(CLOSED);
    const { phoneNumber, mailUser: currentEmail } = reply!;
    this.recovery.begin({ phoneNumber: phoneNumber?.trim(), currentEmail, ...found });
    const { destinations, code } = this.recovery.config.pages;
    this.recovery.open(found.hasMobileLines ? destinations : code);
  }

  private refuse(error: unknown): void {
    if (isHandled(error)) return;
    if (gatewayCode(error) === '404 204') this.recovery.open(CLOSED);
    else this.recovery.openError();
  }
}
