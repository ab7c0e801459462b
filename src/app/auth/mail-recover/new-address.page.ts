import { Component, inject } from '@angular/core';
import { StatusBar } from '../../platform/status-bar';
import { BackBarComponent } from '../back-bar.component';
import { maskContact } from '../contact-text';
import { RecoveryService } from '../recovery/recovery.service';
import { CodeChannelOption, EmailResult } from '../sign-in-records';
import { InputValidationEmailComponent } from '../steps/input-validation-email.component';

@Component({
  selector: 'app-mail-recover-step1',
  imports: [BackBarComponent, InputValidationEmailComponent],
  template: `
    <app-back-bar (back)="onClickBackButton()" />
    <app-input-validation-email
      [dataUser]="user"
      [email]="currentEmail"
      (sendValueEmail)="validateEmailAndRedirect($event)"
    />
  `,
  host: { class: 'ion-page mz-plain' },
})
export class NewAddressPage {
  private readonly recovery = inject(RecoveryService);
  protected readonly user = { document: this.recovery.document };
  protected readonly currentEmail = this.recovery.state.currentEmail!;
  private readonly currentAddress: CodeChannelOption = {
    label: maskContact(true, this.currentEmail),
    value: this.currentEmail,
    type: 'mail',
  };

  constructor() {
    void inject(StatusBar).set('default', '#FFFFFF');
  }

  protected validateEmailAndRedirect(result: EmailResult): void {
    this.recovery.change({ emailToUpdate: result.email });
    if (result.as === 'accepted') this.askForCode();
    else if (result.as === 'failed') this.recovery.fail(result);
    else if (result.reason === 'registeredEmail') this.recovery.open('mail-recover/existingMail');
    else this.recovery.open('mail-recover/blacklist');
  }

  /** Goes back to the step for the code without sending a new one: the last code is still valid. */
  protected onClickBackButton(): void {
    this.recovery.change({
      toPasswordStep: 'step-2',
      infoUser: this.currentAddress,
      shouldSendOtp: false,
    });
    this.recovery.open('password-recover/flow', 'back');
  }

  private askForCode(): void {
    const { destinations, code } = this.recovery.config.pages;
    if (this.recovery.state.hasMobileLines) return this.recovery.open(destinations);
    this.recovery.change({ infoUser: this.currentAddress, shouldSendOtp: true });
    this.recovery.open(code);
  }
}
