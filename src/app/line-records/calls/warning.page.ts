import { Component, inject, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { CallEventsService } from './call-events.service';
import { CallsFlowService } from './calls-flow.service';

/** Such a request is under way already. */
@Component({
  selector: 'app-warning-page',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/ico stopper suspension.svg"
      heading="Tienes una solicitud de afiliación al detalle de llamadas en proceso"
      [attentionCode]="sent.code"
    >
      <app-header title="Tráfico de llamadas" [backTo]="home" />
      <ion-button (click)="goHome()">Volver a mi línea</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class CallsWarningPage implements OnInit {
  private readonly events = inject(CallEventsService);
  protected readonly sent = inject(CallsFlowService).sent()!;
  protected readonly home = `/${MainRoutes.home}`;
  protected readonly goHome = goHome();

  ngOnInit(): void {
    const { option, code } = this.sent;
    this.events.push('trafico de llamadas', 'stopper', `tienes una ${option.label} en proceso`, {
      dimension16: code,
    });
    this.events.log('solicitud_proceso_view');
  }
}
