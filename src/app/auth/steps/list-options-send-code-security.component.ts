import { Component, inject, input, OnInit, output, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { finalize, from, switchMap, takeUntil } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { pageLeft } from '../../core/in-view';
import { AuthToBeHttpService } from '../../core/session/auth-to-be-http.service';
import { SmsReceiver } from '../../platform/sms-receiver';
import { AuthToBeService } from '../auth-to-be.service';
import { codeRequest } from '../code-request';
import { failedCall } from '../failed-call';
import { flowAddress } from '../flow-address';
import { AuthUserData, CodeChannelOption, OptionResult } from '../sign-in-records';
import { userDimensions } from '../user-dimensions';

/** Lets the customer choose the line or address that gets the code; the choice sends it. */
@Component({
  selector: 'app-list-options-send-code-security',
  imports: [IonContent],
  templateUrl: './list-options-send-code-security.component.html',
  styleUrl: './list-options-send-code-security.component.scss',
})
export class ListOptionsSendCodeSecurityComponent implements OnInit {
  readonly title = input('Te enviaremos un código de seguridad por SMS');
  /** Text above the choice. It may hold markup: pages emphasise words. */
  readonly subTitle = input(
    '<b>Elige una de tus líneas</b> a la que quieres que enviemos el código',
  );
  readonly options = input<readonly CodeChannelOption[]>([]);
  readonly dataUser = input.required<AuthUserData>();
  readonly validateUserAutomatic = input(false);
  readonly getSelectItemOptionsVerification = output<OptionResult>();
  /** True while a recovery sends a code: its page disables back meanwhile. */
  readonly backButtonAction = output<boolean>();

  private readonly authToBeHttpService = inject(AuthToBeHttpService);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly smsReceiver = inject(SmsReceiver);
  private readonly left = pageLeft();
  private readonly flow = flowAddress(inject(Router)).flow;
  private readonly isRegister = this.flow === 'register';
  private loadingTime = 0;

  protected readonly sending = signal<CodeChannelOption | null>(null);

  ngOnInit(): void {
    this.report('registro_titular_p5_elegir_num_view', 'reg_log_p5_elige_view');
  }

  protected selectOptionsVerification(option: CodeChannelOption, position: number): void {
    if (this.sending()) return;
    this.report(`registro_titular_p5_num${position + 1}_click`, 'reg_log_p5_elegir_click');
    if (this.authToBeService.isUserLocked({ document: null, phoneNumber: option.value }))
      return this.getSelectItemOptionsVerification.emit({ as: 'locked', response: option });
    this.sending.set(option);
    if (!this.isRegister) this.backButtonAction.emit(true);
    const isPhone = option.type === 'phone';
    let start = 0;
    from(isPhone ? this.smsReceiver.requestPermissionSMSReceive() : Promise.resolve())
      .pipe(
        switchMap(() => {
          start = performance.now();
          return this.authToBeHttpService.generateCodeOtp(codeRequest(this.flow, option));
        }),
        takeUntil(this.left),
        finalize(() => {
          this.sending.set(null);
          this.loadingTime = performance.now() - start;
          if (!this.isRegister) this.backButtonAction.emit(false);
          const chosen = { phoneNumber: option.value };
          this.report('registro_titular_loading_p5_view', undefined, chosen);
        }),
      )
      .subscribe({
        next: () =>
          this.getSelectItemOptionsVerification.emit({ as: 'accepted', response: option }),
        error: (error: unknown) => {
          if (isHandled(error)) return;
          const contact = isPhone ? 'numero_cliente' : 'correo_cliente';
          this.getSelectItemOptionsVerification.emit({
            ...failedCall(error, 'MSGO', `seleccion_${contact}_codigo_otp`),
            response: option,
          });
        },
      });
  }

  /** Reports an event. `automaticEvent`: its name in a registration that the sign-in has opened. */
  private report(event: string, automaticEvent?: string, chosen = {}): void {
    const name = this.validateUserAutomatic() ? automaticEvent : event;
    if (!name || !this.isRegister) return;
    this.authToBeService.setValuesFirebaseService(name, {
      ...userDimensions({ ...this.dataUser(), ...chosen }, this.flow),
      tiempo_carga: this.loadingTime,
    });
  }
}
