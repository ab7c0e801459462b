import { Component, computed, inject, input, OnInit, output } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { inThrees } from '../../core/products/product-labels';
import { ResultComponent } from '../../shared/result/result.component';
import { authRoutes } from '../addresses';
import { AuthToBeService } from '../auth-to-be.service';
import { BackBarComponent } from '../back-bar.component';
import { flowAddress } from '../flow-address';
import { AccessAttemptRecord, AuthUserData } from '../sign-in-records';
import { userDimensions } from '../user-dimensions';

export type ExistingAccountView = 'hasDocumentRegistered' | 'emailIsRegistered' | 'phoneNotFound';

const HEADINGS: Readonly<Record<ExistingAccountView, string>> = {
  hasDocumentRegistered: 'Documento ya registrado',
  emailIsRegistered: 'Correo ya registrado',
  phoneNotFound: 'Ups!',
};
const BUTTONS: Readonly<Record<ExistingAccountView, readonly [string, string]>> = {
  hasDocumentRegistered: ['Iniciar sesión', 'Volver al intentar'],
  emailIsRegistered: ['Volver al  inicio', 'Intentar con otro correo'],
  phoneNotFound: ['Volver a intentar', 'Tengo servicio hogar'],
};

type Moment = 'view' | 'again' | 'leave';

/** Names of the events, in which "{}" stands for the flow. */
const EVENTS: Readonly<Record<ExistingAccountView | 'login', Readonly<Record<Moment, string>>>> = {
  login: {
    view: 'ups_baja_usuario_view',
    again: 'baja_usuario_volver_click',
    leave: 'baja_usuar_tengo_hogar_click',
  },
  phoneNotFound: {
    view: '{}_ups_baja_usuario_view',
    again: '{}_baja_usuario_volver_click',
    leave: '{}_baja_usuar_tengo_hogar_click',
  },
  hasDocumentRegistered: {
    view: 'registro_ya_registrado_view',
    again: 'registro_ya_registrado_volver_click',
    leave: 'registro_ya_registrado_iniciar_click',
  },
  emailIsRegistered: {
    view: '{}_correo_registrado_view',
    again: '{}_correo_registrado_intent_click',
    leave: '{}_correo_registrado_volver_click',
  },
};
const AUTOMATIC_EVENTS: Partial<typeof EVENTS> = {
  hasDocumentRegistered: {
    view: 'ayuda_stopper_ya_registro',
    again: 'ayuda_ya_registro_volver',
    leave: 'ayuda_ya_registro_iniciar',
  },
  emailIsRegistered: {
    view: 'reg_log_p2_correo_ya_registrado',
    again: 'reg_log_p2_correo_intentar',
    leave: 'reg_log_p2_correo_volver',
  },
};

/** Says that the document or e-mail address already has an account, or that the mobile number is unknown. */
@Component({
  selector: 'app-existing-account-screen',
  imports: [BackBarComponent, IonButton, ResultComponent],
  templateUrl: './existing-account-screen.component.html',
})
export class ExistingAccountScreenComponent implements OnInit {
  readonly titleView = input.required<ExistingAccountView>();
  readonly dataUser = input.required<AuthUserData>();
  readonly validateUserAutomatic = input(false);
  /** Leads back to the flow, with the step to go on at. */
  readonly tryAgainAction = output<Pick<AccessAttemptRecord, 'resumeToStep'> | null>();

  private readonly router = inject(Router);
  private readonly authToBeService = inject(AuthToBeService);
  private readonly address = flowAddress(this.router);
  private readonly events = computed(
    () =>
      (this.validateUserAutomatic() && AUTOMATIC_EVENTS[this.titleView()]) ||
      EVENTS[
        this.titleView() === 'phoneNotFound' && this.address.flow === 'login'
          ? 'login'
          : this.titleView()
      ],
  );

  protected readonly heading = computed(() => HEADINGS[this.titleView()]);
  protected readonly dataDescription = computed(() => {
    const { document, email, phoneNumber = '' } = this.dataUser();
    const { documentType: typeDocument, documentNumber: numberDocument } = document ?? {};
    const [firstButtonText, secondButtonText] = BUTTONS[this.titleView()];
    const buttons = { firstButtonText, secondButtonText };
    return {
      typeDocument,
      numberDocument,
      email,
      phoneNumber: inThrees(phoneNumber),
      buttons,
    };
  });

  ngOnInit(): void {
    this.report('view');
  }

  /** The first button tries again after an unknown number, otherwise the second one. The other leaves the flow. */
  protected press(button: 'first' | 'second'): void {
    if ((this.titleView() === 'phoneNotFound') === (button === 'first')) this.tryAgain();
    else this.returnStep();
  }

  protected tryAgain(): void {
    this.report('again');
    const { flow, access } = this.address;
    this.tryAgainAction.emit(
      this.titleView() === 'emailIsRegistered'
        ? { resumeToStep: { stepRegister: 'step-2-validate-email' } }
        : this.authToBeService.attempts(flow, access).current,
    );
  }

  private returnStep(): void {
    this.report('leave');
    const page = this.address.flow === 'login' ? 'type-client/register' : 'on-boarding';
    void this.router.navigateByUrl(`${authRoutes.login}/${page}`, { replaceUrl: true });
  }

  private report(moment: Moment): void {
    const { flow, flowWord } = this.address;
    this.authToBeService.setValuesFirebaseService(
      this.events()[moment].replace('{}', flowWord),
      userDimensions(this.dataUser(), flow),
    );
  }
}
