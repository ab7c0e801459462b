import { Component, inject, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { CONTRACTS } from '../addresses';
import { BundlePartComponent } from '../parts/bundle-part.component';
import { WITH_PART } from '../parts/part-chosen.guard';
import { ContractsTaggingService } from './contracts-tagging.service';

/** Whose contract a bundle's owner wants to read. */
@Component({
  selector: 'app-select-jx-product-page',
  imports: [BundlePartComponent],
  template: `
    <app-bundle-part
      title="Descargar mis contratos"
      question="Selecciona el servicio para descargar tu contrato"
      (chosen)="goOn($event)"
    />
  `,
  host: { class: 'ion-page' },
})
export class ContractPartPage implements OnInit {
  private readonly router = inject(Router);
  private readonly events = inject(ContractsTaggingService);

  ngOnInit(): void {
    this.events.log('descarga_contrato_jx_view');
    this.events.monitor('event', 'descarga_contrato_jx_view');
    this.events.view('descargar contrato - pantalla jx');
  }

  protected goOn(line: number): void {
    this.events.log('contrato_jx_continuar_click');
    this.events.monitor('click', 'contrato_jx_continuar_click');
    this.events.click('continuar jx', { dimension7: line ? `movil ${line}` : 'hogar' });
    void this.router.navigate([CONTRACTS], WITH_PART);
  }
}
