import { Component, inject, input, OnInit, output, ViewEncapsulation } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { MainRoutes } from '../../core/constants/main-routes';
import { ResultComponent } from '../../shared/result/result.component';
import { AuthToBeService } from '../auth-to-be.service';
import { flowAddress } from '../flow-address';
import { AuthUserData } from '../sign-in-records';
import { userDimensions } from '../user-dimensions';

export type LockFromScreen = 'captcha' | 'reniec' | 'enter-otp' | '';

type Events = readonly [shown: string, left: string];
const EVENTS: Events = ['_view', '_inicio_click'];
/** Events of a registration that was started from the sign-in, by the step that locked it. */
const AUTOMATIC_EVENTS: Readonly<Record<string, Events>> = {
  captcha: ['_error_captcha', '_error_captcha_volver'],
  'enter-otp': ['_error_sms', '_error_sms_volver'],
  reniec: ['_femisi_error_intentos', '_femisi_error_int_volver'],
  reniec6: ['_error_preg_reniec', '_error_preg_reniec_volver'],
};

/** Says that signing in or registering is locked, after too many tries or by the gateway. */
@Component({
  selector: 'app-lock-screen-error',
  imports: [IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/img/auth-tobe/blocked-access.svg"
      heading="Máximo de intentos permitidos"
    >
      <p class="mz-lead">
        Los datos ingresados no son correctos. Vuelve a intentarlo
        <b>en {{ viewDescription() ? '24 horas' : '15 minutos' }}.</b>
      </p>
      <ion-button (click)="goToStart()">Ir al inicio</ion-button>
    </app-result>
  `,
  styleUrl: './lock-screen-error.component.scss',
  encapsulation: ViewEncapsulation.None, // the styles move a picture inside the result
})
export class LockScreenErrorComponent implements OnInit {
  /** True for a lock of a day, as after identity questions. Other locks last a quarter of an hour. */
  readonly viewDescription = input(false);
  readonly dataUser = input<AuthUserData>({ document: null });
  readonly validateUserAutomatic = input(false);
  readonly lockFromScreen = input<LockFromScreen>('');
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the pages know it by this name
  readonly onStartClick = output<true>();

  private readonly router = inject(Router);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly address = flowAddress(this.router);

  ngOnInit(): void {
    this.report(0);
  }

  protected goToStart(): void {
    this.report(1);
    this.onStartClick.emit(true);
    void this.router.navigateByUrl(MainRoutes.onboarding_tobe, { replaceUrl: true });
  }

  private report(moment: 0 | 1): void {
    const { flow, access, accessWord, stepOrigin } = this.address;
    if (flow === 'login') {
      const document = this.authToBeService.attempts(flow, access).current?.document;
      const user =
        typeof document === 'object' ? { document } : { document: null, phoneNumber: document };
      return this.authToBeService.setValuesFirebaseService(
        `login_${accessWord}_bloqueo_p${stepOrigin}${EVENTS[moment]}`,
        { ...userDimensions(user, flow), tipo_login: accessWord },
      );
    }
    if (flow !== 'register') return;
    const isAutomatic = this.validateUserAutomatic();
    const from = this.lockFromScreen();
    const locked = from === 'reniec' && stepOrigin === 6 ? 'reniec6' : from;
    const events = (isAutomatic && AUTOMATIC_EVENTS[locked]) || EVENTS;
    const prefix = isAutomatic ? 'reg_log' : `reg_${accessWord}`;
    this.authToBeService.setValuesFirebaseService(
      `${prefix}_bloqueo_p${stepOrigin}${events[moment]}`,
      userDimensions(this.dataUser(), flow),
    );
  }
}
