import { Component, inject, signal } from '@angular/core';
import { EmptyError, firstValueFrom, takeUntil } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { pageLeft } from '../../core/in-view';
import { AuthLoginNative2BeService } from '../../core/session/auth-login-native2be.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { AuthToBeService } from '../auth-to-be.service';
import { BackBarComponent } from '../back-bar.component';
import { LoginServiceToBe } from '../login-to-be.service';
import { NewLoaderSupportComponent } from '../new-loader-support.component';
import { RecoverHttpService } from '../recovery/recover-http.service';
import { RecoveryService } from '../recovery/recovery.service';
import { InputPasswordComponent } from '../steps/input-password.component';

/** Asks for the new password again. When both match, it changes the password and signs the customer in. */
@Component({
  selector: 'app-password-recover-step4',
  imports: [BackBarComponent, InputPasswordComponent],
  template: `
    <app-back-bar
      [isBusy]="isLoading()"
      (back)="recovery.open('password-recover/flow/step-3', 'back')"
    />
    <app-input-password
      title="Repetir tu contraseña"
      flowIncome="register_password"
      [dataUser]="user"
      [isLoading]="isLoading()"
      [(passwordConfirmError)]="passwordConfirmError"
      (sendValuesPassword)="changePassword($event)"
    />
  `,
  host: { class: 'ion-page mz-plain' },
})
export class RepeatPasswordPage {
  protected readonly recovery = inject(RecoveryService);
  private readonly loginServiceToBe = inject(LoginServiceToBe);
  private readonly recoverHttpService = inject(RecoverHttpService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly authLoginNative2BeService = inject(AuthLoginNative2BeService);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly left = pageLeft();

  protected readonly user = { document: this.recovery.document };
  protected readonly isLoading = signal(false);
  protected readonly passwordConfirmError = signal(false);

  constructor() {
    this.recovery.report('cambio_clave_p3_repetir_clave_view');
  }

  protected async changePassword(newpassword: string): Promise<void> {
    if (newpassword !== this.recovery.state.currentPassword) {
      this.passwordConfirmError.set(true);
      return this.recovery.report('cambio_clave_clave_incorrecta_error');
    }
    const { document } = this.user;
    this.isLoading.set(true);
    this.spinner.showExternalSpinner$({ instead: NewLoaderSupportComponent });
    try {
      const change = () =>
        this.recoverHttpService.changePassword({
          ...document,
          userId: document.documentNumber,
          newpassword,
        });
      const reply = await firstValueFrom(
        this.loginServiceToBe
          .withNewPassword(change, document, newpassword)
          .pipe(takeUntil(this.left)),
      );
      this.authToBeService.removeAllStorageAttempts();
      this.authToBeService.setValueDepthValidateProducConvergent('3'); // as after every sign-in by document
      // the start-up page takes over, under the same loader
      await this.authLoginNative2BeService.signIn(reply.jwt);
      this.recovery.report('cambio_clave_loading_final_view');
      this.recovery.forget();
    } catch (error) {
      this.spinner.hideExternalSpinner$();
      this.isLoading.set(false);
      if (!isHandled(error) && !(error instanceof EmptyError)) this.recovery.openError();
    }
  }
}
