import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ResultComponent } from '../../shared/result/result.component';
import { RecoveryService } from './recovery.service';

/** A call of the recovery has failed: it starts anew, from the beginning. */
@Component({
  selector: 'app-recover-error',
  imports: [IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/error_2.png"
      heading="¡Oh no, algo sucedió!"
      [lines]="['Inténtalo nuevamente <b>en 5 minutos</b>']"
    >
      <ion-button (click)="tryAgain()">Volver al inicio</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class RecoverErrorPage {
  private readonly recovery = inject(RecoveryService);
  private readonly word = this.recovery.way.word;

  constructor() {
    this.report('view');
  }

  protected tryAgain(): void {
    this.report('volver_click');
    this.recovery.forget();
    this.recovery.openOnBoarding();
  }

  private report(moment: string): void {
    this.recovery.report(`${this.word}_error_inesperado_${moment}`, { origen: this.word });
  }
}
