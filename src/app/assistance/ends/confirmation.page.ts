import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { rowOf } from '../../core/row-of';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { FaultPages, stepTo } from '../addresses';
import { backTo } from '../back-to';
import { FaultEventsService } from '../fault-events.service';
import { FaultRecordService } from '../fault-record.service';
import { TicketUseCase } from '../tickets/use-cases';
import { confirmationCategory, confirmationEvent } from './confirmation-events';

const ENJOY = 'Sigue disfrutando con los que más quieres.';
const CONNECTED = 'Sigue conectado con los que más quieres.';

const LINES: Readonly<Record<string, readonly string[]>> = {
  TUTORIAL: ['Hemos solucionado tu problema.', ENJOY],
  RECONEXION: [CONNECTED],
  FAULT: [CONNECTED],
};

/** Says that the service works again. */
@Component({
  selector: 'app-assistence-confirmation',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result picture="assets/img/confirmacion.svg" heading="¡Listo!" [lines]="lines()">
      <app-header title="Confirmación" [backTo]="back" quiet />
      <ion-button (click)="goBackToMyLine()">Volver a mi línea</ion-button>
      <ion-button fill="outline" (click)="goMakeOtherOperation()">Hacer otra consulta</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page' },
})
export class ConfirmationPage {
  /** Route parameter: the way in which the fault was solved. */
  readonly tipo = input.required<string>();

  private readonly events = inject(FaultEventsService);
  private readonly record = inject(FaultRecordService);
  private readonly stepTo = stepTo();
  private readonly goHome = goHome();

  protected readonly back = backTo(FaultPages.picker);
  protected readonly lines = computed(() => rowOf(LINES, this.tipo()) ?? [ENJOY]);

  constructor() {
    whileInView(() => {
      this.tell('opened', 'view');
    });
  }

  protected goMakeOtherOperation(): void {
    this.tell('again', 'click', this.record.isIptv ? TicketUseCase.CABLEIPTV : undefined);
    void this.stepTo(FaultPages.picker, true);
  }

  protected goBackToMyLine(): void {
    this.tell('home', 'click');
    void this.goHome();
  }

  private tell(step: 'opened' | 'again' | 'home', action: string, useCase?: string): void {
    const service = this.record.read('involvement') ?? '';
    const event = confirmationEvent(step, this.tipo(), service);
    const category =
      service === 'broadband'
        ? this.events.internetCategory('Analisis Internet')
        : confirmationCategory(step, this.tipo(), service);
    const isIptvTutorial = step === 'opened' && this.record.isIptvFault && event?.[2];
    this.events.send(category, action, event, this.events.dimensions('confirmation'), {
      useCase: useCase ?? (isIptvTutorial ? TicketUseCase.CABLEIPTV : undefined),
    });
  }
}
