import { Component, computed, inject, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { MENU } from '../../requests/addresses';
import { HeaderComponent } from '../../shared/header/header.component';
import { CONTRACTS } from '../addresses';
import { ContractItemComponent } from './contract-item.component';
import {
  ContractSummary,
  isServiceContract,
  monitoredType,
  SERVICE_CONTRACT,
  typeLabel,
} from './contract-summary';
import { ContractsTaggingService } from './contracts-tagging.service';
import { ContractsService } from './contracts.service';
import { saveContract } from './save-contract';

/** Lists the documents of a line, to read and to download. */
@Component({
  selector: 'app-contract-list-page',
  imports: [ContractItemComponent, HeaderComponent, IonContent],
  template: `
    <app-header title="Descargar mis contratos" [backTo]="menu" quiet />
    <ion-content>
      <main class="mz-page">
        <div class="mz-section"><h2>Visualizar y/o descarga</h2></div>
        <ul class="mz-card mz-list">
          @for (contract of contracts(); track $index) {
            <li>
              <app-contract-item
                [contract]="contract"
                (viewClicked)="view(contract)"
                (downloadClicked)="download(contract)"
              />
            </li>
          }
        </ul>
      </main>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class ContractListPage implements OnInit {
  private readonly router = inject(Router);
  private readonly service = inject(ContractsService);
  private readonly events = inject(ContractsTaggingService);
  private readonly save = saveContract();

  protected readonly menu = MENU;
  protected readonly contracts = computed(() => {
    const found = this.service.contracts();
    return found?.length ? found : [SERVICE_CONTRACT];
  });

  ngOnInit(): void {
    this.events.log('descarga_contrato_lista_view');
    this.events.monitor('event', 'descarga_contrato_lista_view');
    this.events.view('seleccionar contrato');
  }

  protected view(contract: ContractSummary): void {
    this.service.selected.set(contract);
    this.events.log('visualizar_contrato_click', { tipo_contrato: typeLabel(contract) });
    this.events.monitor('click', 'visualizar_contrato_click', monitoredType(contract));
    void this.router.navigate([CONTRACTS, 'view-contract']);
  }

  protected download(contract: ContractSummary): void {
    if (!this.save(contract)) return;
    this.events.log('descargar_contrato_click', { tipo_contrato: typeLabel(contract) });
    if (isServiceContract(contract)) return;
    this.events.monitor('click', 'descargar_contrato_click', monitoredType(contract));
    this.events.click('descargar contrato', { dimension9: contract.number });
  }
}
