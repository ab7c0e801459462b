import { Component, inject, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { goHome } from '../../core/go-home';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { CallEventsService } from './call-events.service';
import { CallsFlowService } from './calls-flow.service';

/** The records are on their way. */
@Component({
  selector: 'app-confirmation-page',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/img/empty_correct_2.svg"
      heading="Tu solicitud se envió con éxito"
      [lines]="[
        'Hemos registrado la solicitud ' +
          sent.option.value.confirmation +
          ' de tu servicio ' +
          sent.service,
        'Te llegará un comunicado a tu correo en un plazo de 48&nbsp;horas',
      ]"
      [attentionCode]="sent.code"
    >
      <app-header title="Confirmación" control="none" />
      <ion-button (click)="goHome()">VOLVER A MI LÍNEA</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class CallsConfirmationPage implements OnInit {
  private readonly events = inject(CallEventsService);
  protected readonly sent = inject(CallsFlowService).sent()!;
  protected readonly goHome = goHome();

  ngOnInit(): void {
    const { option, code } = this.sent;
    this.events.view('confirmacion trafico de llamadas', {
      dimension5: option.label,
      dimension16: code,
    });
    this.events.log('p2_view', {
      codigo_pedido: code,
      tipo_transaccion: option.value.confirmation,
    });
  }
}
