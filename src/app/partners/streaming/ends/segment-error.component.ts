import { Component, computed, inject, input, OnInit, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { streamingSites } from '../../../../environments/streaming';
import { goHome } from '../../../core/go-home';
import { Browser } from '../../../platform/browser';
import { ResultComponent } from '../../../shared/result/result.component';
import { StreamingAnalytics } from '../streaming-analytics.service';
import { StreamingOffer } from '../streaming-offer';

export type StreamingErrorKey =
  'purchase' | 'token' | 'step' | 'delete' | 'create' | 'emailDuplicated' | 'activate';

/**
 * Step that the button begins after a failure: leave, delete again, register again, or enter another address.
 */
type NextStep = 'leave' | 'delete' | 'register' | 'other';

interface Row {
  title: string;
  description: string;
  nextStep: NextStep;
  /** Event with which the failure is reported. */
  event?: string;
  label?: string;
}

const LATER = {
  title: '¡Oh no, algo sucedió!',
  description: 'Inténtalo nuevamente en 5 minutos',
  nextStep: 'leave',
} as const;

const ERRORS: Readonly<Record<StreamingErrorKey, Row>> = {
  step: LATER,
  purchase: { ...LATER, event: 'error_comprar_cuenta_zunfo', label: 'error compra de zunfo' },
  token: { ...LATER, event: 'error_token_cuenta_zunfo', label: 'error creacion de token' },
  delete: {
    title: '¡Algo Sucedió!',
    description: 'Error de eliminación y registro de nueva cuenta',
    nextStep: 'delete',
    event: 'error_eliminar_cuenta_zunfo',
    label: 'error eliminacion de cuenta',
  },
  activate: {
    title: 'No pudimos concretar tu registro',
    description:
      'Nuestro sistema falló, por favor inténtalo de nuevo, es importante que culmines el proceso de registro.',
    nextStep: 'register',
    event: 'error_registrar_cuenta_zunfo',
  },
  create: {
    title: 'Nuestro sistema falló',
    description:
      'Vuelve a intentar el registro <b>recuerda que el correo no debe estar asociado a otra cuenta Zelkoran TV App.</b>',
    nextStep: 'other',
    event: 'error_registrar_cuenta_zunfo',
    label: 'error creacion de cuenta',
  },
  emailDuplicated: {
    title: 'Correo asociado a otra cuenta',
    description:
      'Vuelve a intentar el registro con un <b> correo diferente al ingresado, </b> recuerda que el correo no debe estar asociado a otra cuenta Zelkoran TV App.',
    nextStep: 'other',
    event: 'error_registrar_cuenta_zunfo_email',
    label: 'error_creacion_de_cuenta_correo_duplicado',
  },
};

const VIEWS: Readonly<Record<NextStep, readonly [string, string]>> = {
  leave: ['view_error_inesperado_zunfo', 'error generico zelkoran app'],
  register: ['view_error_register_zelapp', 'error registro'],
  other: ['view_error_correo_otro_servicio', 'error correo otro servicio'],
  delete: ['view_error_delete_zelapp', 'error eliminacion'],
};

/** Number of times that the customer can try to delete an account. */
const CHANCES = 3;

/** Says which part of the flow has failed, and what the customer can do now. */
@Component({
  selector: 'app-zunfo-segment-error',
  imports: [IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/error_2.png"
      [heading]="row().title"
      [lines]="[row().description]"
    >
      <ng-container ngProjectAs="ion-button">
        @switch (row().nextStep) {
          @case ('delete') {
            <ion-button (click)="goWhatsApp()">Ir a soporte WhatsApp</ion-button>
            @if (chancesDeleteAccount() < chances) {
              <ion-button fill="outline" (click)="retryDelete()">Reintentar</ion-button>
            }
          }
          @case ('register') {
            <ion-button (click)="retryRegister()">Intentar nuevamente</ion-button>
            <ion-button fill="outline" (click)="goBack()">Volver al inicio</ion-button>
          }
          @case ('other') {
            <ion-button (click)="goRegister()">Ir al registro</ion-button>
          }
          @default {
            <ion-button (click)="goBack()">Volver a mi línea</ion-button>
          }
        }
      </ng-container>
    </app-result>
  `,
  styles: ':host { display: contents; }',
})
export class ZunfoSegmentErrorComponent implements OnInit {
  readonly error = input.required<StreamingErrorKey>();
  readonly offer = input.required<StreamingOffer>();
  /** Number of times that the customer has tried to delete the account. */
  readonly chancesDeleteAccount = input(0);
  readonly stepperEvent = output<'register' | 'deleteAccount'>();

  private readonly browser = inject(Browser);
  private readonly analytics = inject(StreamingAnalytics);
  private readonly goHome = goHome();
  protected readonly row = computed(() => ERRORS[this.error()]);
  protected readonly chances = CHANCES;

  ngOnInit(): void {
    const { event, label, nextStep } = this.row();
    if (event) this.analytics.log(event, this.offer());
    if (label) this.analytics.tell(['zelkoran app', 'error', label], this.offer());
    const [view, viewLabel] = VIEWS[nextStep];
    this.analytics.tellEnd(view, ['pageview', 'view', viewLabel], this.offer());
  }

  protected goBack(): void {
    this.click('click_volver_inicio_zelapp', 'volver inicio');
    void this.goHome();
  }

  protected goRegister(): void {
    this.click('click_ir_a_registro_zelapp', 'ir a registro');
    this.stepperEvent.emit('register');
  }

  protected retryRegister(): void {
    this.click('click_reintentar_register_zelapp', 'reintentar '); // the reports have the blank
    this.stepperEvent.emit('register');
  }

  protected retryDelete(): void {
    const count = this.chancesDeleteAccount();
    this.click(`click_reintentar_delete_zelapp_${count}`, `reintentar ${count}`);
    this.stepperEvent.emit('deleteAccount');
  }

  protected goWhatsApp(): void {
    this.click('click_ir_whatsapp', 'ir a whatsapp');
    this.browser.openOutside(streamingSites.support);
  }

  private click(event: string, label: string): void {
    this.analytics.tellEnd(event, ['zelkoran app', 'click', label], this.offer());
  }
}
