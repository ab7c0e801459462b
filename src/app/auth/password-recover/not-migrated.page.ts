import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { RecoveryService } from '../recovery/recovery.service';
import { StopperComponent } from '../stoppers/stopper.component';

@Component({
  selector: 'app-password-recover-stopper-no-migrados',
  imports: [IonButton, StopperComponent],
  template: `
    <app-stopper
      picture="assets/auth-tobe/stopper_ups.svg"
      heading="Ups!"
      (back)="recovery.openOnBoarding()"
    >
      <p class="mz-lead">Estamos trabajando para mejorar la app.</p>
      <p class="mz-lead"><b>Por el momento no puedes cambiar tu contraseña.</b></p>
      <p class="mz-lead">Ingresa con tu contraseña actual o regresa en unos días para cambiarla.</p>
      <ion-button (click)="recovery.openOnBoarding()">Volver al inicio</ion-button>
    </app-stopper>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class NotMigratedPage {
  protected readonly recovery = inject(RecoveryService);
}
