import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ResultComponent } from '../../shared/result/result.component';
import { RecoveryService } from '../recovery/recovery.service';
import { AnimationSuccessComponent } from '../steps/animation-success.component';

@Component({
  selector: 'app-mail-recover-step3',
  imports: [AnimationSuccessComponent, IonButton, ResultComponent],
  template: `
    <app-result>
      <app-animation-success ngProjectAs=".mz-lead" [dataUser]="user" />
      <p class="mz-lead">El correo electrónico fue actualizado exitosamente</p>
      <ion-button (click)="handleLoginFlowClick()">Iniciar sesión</ion-button>
      <ion-button fill="outline" (click)="handlePasswordRecoverClick()">
        Cambiar la contraseña
      </ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class AddressChangedPage {
  private readonly recovery = inject(RecoveryService);
  protected readonly user = { document: this.recovery.document };

  constructor() {
    this.recovery.report('cambio_correo_confirmacion_view');
  }

  protected handleLoginFlowClick(): void {
    this.recovery.returnToPassword();
    this.recovery.report('cambio_correo_confirmacion_iniciar_click');
  }

  protected handlePasswordRecoverClick(): void {
    this.recovery.open('password-recover/flow');
    this.recovery.report('cambio_correo_confirmacion_cambiar_clave_click');
  }
}
