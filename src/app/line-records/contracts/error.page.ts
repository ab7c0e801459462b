import { Component, inject, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { goHome } from '../../core/go-home';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { ContractsTaggingService } from './contracts-tagging.service';
import { ContractsService } from './contracts.service';

@Component({
  selector: 'app-contracts-error-page',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/img/empty_error_2.svg"
      heading="¡Oh no, algo sucedió!"
      [lines]="['Inténtalo nuevamente en 5 minutos', 'Tipo: PAG001']"
    >
      <app-header title="Descarga de contratos" control="none" />
      <ion-button (click)="goHome()">VOLVER A MI LÍNEA</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class ContractsErrorPage implements OnInit {
  private readonly events = inject(ContractsTaggingService);
  private readonly code = inject(ContractsService).attentionCode;
  protected readonly goHome = goHome();

  ngOnInit(): void {
    this.events.log('descarga_contrato_error_view', { codigo_pedido: this.code() });
    this.events.monitor('view', 'descarga_contrato_error_view');
  }
}
