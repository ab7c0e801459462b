import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { RecoveryService } from './recovery.service';

/** A call of the recovery has failed: it starts anew, from the beginning. */
@Component({
  selector: 'app-recover-error',
  imports: [IonButton, IonContent, IonFooter],
  template: `
    <ion-content>
      <main class="mz-page">
        <div class="mz-result">
          <img src="assets/icon/svg/error_2.png" alt="" />
          <h1 class="mz-display">¡Oh no, algo sucedió!</h1>
          <p class="mz-lead">Inténtalo nuevamente <b>en 5 minutos</b></p>
        </div>
      </main>
    </ion-content>
    <ion-footer>
      <div class="mz-actions">
        <ion-button (click)="tryAgain()">Volver al inicio</ion-button>
      </div>
    </ion-footer>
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
