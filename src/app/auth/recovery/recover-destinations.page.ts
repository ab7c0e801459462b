import { Component, inject, signal } from '@angular/core';
import { StatusBar } from '../../platform/status-bar';
import { BackBarComponent } from '../back-bar.component';
import { OptionResult } from '../sign-in-records';
import { ListOptionsSendCodeSecurityComponent } from '../steps/list-options-send-code-security.component';
import { RecoveryService } from './recovery.service';

/** Lets the customer choose the line or address that gets the code. */
@Component({
  selector: 'app-recover-destinations',
  imports: [BackBarComponent, ListOptionsSendCodeSecurityComponent],
  template: `
    <app-back-bar [isBusy]="isBackDisabled()" (back)="recovery.returnToStart()" />
    <app-list-options-send-code-security
      title="Te enviaremos un código de seguridad"
      subTitle="<b>Elige la opción</b> por la cual deseas recibir el código de seguridad"
      [options]="options"
      [dataUser]="user"
      (backButtonAction)="isBackDisabled.set($event && recovery.config.disablesBack)"
      (getSelectItemOptionsVerification)="onItemSelected($event)"
    />
  `,
  host: { class: 'ion-page mz-plain' },
})
export class RecoverDestinationsPage {
  protected readonly recovery = inject(RecoveryService);
  protected readonly options = this.recovery.state.listOptions ?? [];
  protected readonly user = this.recovery.user;
  protected readonly isBackDisabled = signal(false);
  private readonly word = this.recovery.config.word;

  constructor() {
    void inject(StatusBar).set('default', '#FFFFFF');
    this.recovery.reportCode(`${this.word}_p1_1_seleccionar_view`);
  }

  protected onItemSelected(result: OptionResult): void {
    if (result.as === 'locked') return this.recovery.open(this.recovery.config.pages.blocked);
    if (result.as !== 'accepted') return this.recovery.fail(result);
    const infoUser = result.response;
    if (infoUser.type === 'phone') this.recovery.reportCode(`${this.word}_p1_1_con_movil_click`);
    else
      this.recovery.reportCode(`${this.word}_p1_1_con_mail_click`, {
        email: this.recovery.state.currentEmail,
      });
    this.recovery.change({ infoUser, shouldSendOtp: false });
    this.recovery.open(this.recovery.config.pages.code);
  }
}
