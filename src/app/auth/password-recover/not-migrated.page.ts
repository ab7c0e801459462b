import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ResultComponent } from '../../shared/result/result.component';
import { BackBarComponent } from '../back-bar.component';
import { RecoveryService } from '../recovery/recovery.service';

@Component({
  selector: 'app-password-recover-stopper-no-migrados',
  imports: [BackBarComponent, IonButton, ResultComponent],
  template: `
    <app-result picture="assets/auth-tobe/stopper_ups.svg" heading="Ups!" [lines]="lines">
      <app-back-bar (back)="recovery.openOnBoarding()" />
      <ion-button (click)="recovery.openOnBoarding()">Volver al inicio</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class NotMigratedPage {
  protected readonly recovery = inject(RecoveryService);
  protected readonly lines = [
    'Estamos trabajando para mejorar la app.',
    '<b>Por el momento no puedes cambiar tu contraseña.</b>',
    'Ingresa con tu contraseña actual o regresa en unos días para cambiarla.',
  ];
}
