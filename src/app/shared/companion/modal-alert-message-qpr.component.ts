import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';

/** Asks before the phone's own settings open; closes with the answer. */
@Component({
  selector: 'app-modal-alert-message-qpr',
  imports: [IonButton],
  template: `
    <div class="mz-sheet-body">
      <h1 class="mz-display">Permisos</h1>
      <p class="mz-lead">¿Permitir que <b>Mi Zelkoran</b> se ejecute sobre otra aplicación?</p>
      <div class="mz-actions" data-two>
        <ion-button fill="outline" (click)="answer(false)">NO PERMITIR</ion-button>
        <ion-button (click)="answer(true)">PERMITIR</ion-button>
      </div>
    </div>
  `,
})
export class ModalAlertMessageQprComponent {
  private readonly modals = inject(ModalController);
  private readonly analytics = inject(AnalyticsService);

  constructor() {
    void this.analytics.report({ firebasePlain: 'permiso_segundoplano_view' });
  }

  protected answer(isAllowed: boolean): void {
    const word = isAllowed ? 'si' : 'no';
    void this.analytics.report({ firebasePlain: `permiso_segundoplano_${word}_click` });
    void this.modals.dismiss(isAllowed);
  }
}
