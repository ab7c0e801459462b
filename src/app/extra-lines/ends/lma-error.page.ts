import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { Subscription } from 'rxjs';
import { onBackKey } from '../../core/back-key';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { FlowRecord, LmaFlowKeys } from '../flow-record.service';
import { LmaFlow } from '../lma-flow.service';
import { OWN_LINES } from '../ways';

/** Something has failed that nobody can help with now. */
@Component({
  selector: 'app-lma-error',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/error-page/error-page-telefono.svg"
      [heading]="body"
      [lines]="['Inténtalo nuevamente en 5 minutos.']"
    >
      <app-header title="Lineas adicionales" [backTo]="home" quiet />
      <ion-button (click)="goBack()">Volver a mi línea</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class LmaErrorComponent {
  private readonly flow = inject(LmaFlow);
  private readonly record = inject(FlowRecord);
  private readonly goHome = goHome();
  protected readonly home = `/${MainRoutes.home}`;
  protected readonly body = `No hemos logrado procesar tu ${
    this.record.read('lineaSelec') === OWN_LINES ? 'afiliación' : 'invitación'
  }.`;

  constructor() {
    onBackKey(() => void this.goHome());
    whileInView(() => {
      this.flow.tellView('lma - error generico', { dimension4: this.record.read('errorBack') });
      return new Subscription(() => this.record.forget(...LmaFlowKeys.JOINING, 'errorBack'));
    });
  }

  protected async goBack(): Promise<void> {
    await this.flow.tell('Ups', 'click', 'Volver a mi linea');
    await this.goHome();
  }
}
