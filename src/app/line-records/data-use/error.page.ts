import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { goHome } from '../../core/go-home';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { backFromDataUse } from './back-from-data-use';

@Component({
  selector: 'app-error-service-chart-consume',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/error_2.png"
      heading="¡Oh no, algo sucedió!"
      [lines]="['Inténtalo nuevamente en 5 minutos']"
    >
      <app-header title="Consumo de datos" [backTo]="back" quiet />
      <ion-button (click)="onClose()">VOLVER A MI LINEA</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class DataUseErrorPage {
  protected readonly back = backFromDataUse();
  protected readonly onClose = goHome();
}
