import { Component, inject, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { MENU } from '../../requests/request-routes';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { ContractsTaggingService } from './contracts-tagging.service';
import { ContractsService } from './contracts.service';

/** A copy of the contract is on its way already. */
@Component({
  selector: 'app-order-taking-stopper-page',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/ico stopper suspension.svg"
      heading="Tienes una solicitud de copia de contrato en proceso"
      [attentionCode]="code()"
    >
      <app-header title="Descargar mis contratos" [backTo]="menu" />
      <ion-button (click)="leave()">VOLVER A MI LÍNEA</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class ContractStopperPage implements OnInit {
  private readonly nav = inject(NavController);
  private readonly events = inject(ContractsTaggingService);
  protected readonly menu = MENU;
  protected readonly code = inject(ContractsService).attentionCode;

  ngOnInit(): void {
    const code = this.code();
    this.events.log('descargar_contrato_orden_vuelo_view', {}, { codigo_pedido: code });
    this.events.view('solicitud de contrato en proceso', { dimension16: code });
  }

  protected leave(): void {
    void this.nav.navigateForward(MENU, { replaceUrl: true, animationDirection: 'back' });
  }
}
