import { Component, inject, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { goHome } from '../../../core/go-home';
import { HeaderComponent } from '../../../shared/header/header.component';
import { ResultComponent } from '../../../shared/result/result.component';
import { ContractsTaggingService } from '../contracts-tagging.service';
import { ContractsService } from '../contracts.service';

@Component({
  selector: 'app-order-taking-confirmation-page',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/img/empty_correct_2.svg"
      heading="Tu solicitud se envió con éxito"
      [lines]="[
        'Hemos registrado la solicitud de copia de contrato para tu línea ' + line,
        'Te llegará un comunicado a tu correo en el plazo de 48&nbsp;horas',
      ]"
      [attentionCode]="code"
    >
      <app-header title="Confirmación" control="none" />
      <ion-button (click)="leave()">VOLVER A MI LÍNEA</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class CopyConfirmationPage implements OnInit {
  private readonly events = inject(ContractsTaggingService);
  private readonly goHome = goHome();
  protected readonly code = inject(ContractsService).attentionCode();
  protected readonly line = inject(ContractsService).copiedLine();

  ngOnInit(): void {
    this.events.view('descargar contrato confirmacion', { dimension16: this.code });
    this.events.log('descargar_contrato_p2_view');
  }

  protected leave(): void {
    this.events.log('descargar_contrato_volver_p2_click');
    void this.goHome();
  }
}
