import { inject } from '@angular/core';
import { CONTRACTS } from '../addresses';
import { PartQuestion } from '../parts/part.page';
import { ContractsTaggingService } from './contracts-tagging.service';

/** Asks the owner of a bundle which part the contract belongs to. */
export function contractPart(): PartQuestion {
  const events = inject(ContractsTaggingService);
  events.log('descarga_contrato_jx_view');
  events.monitor('event', 'descarga_contrato_jx_view');
  events.view('descargar contrato - pantalla jx');
  return {
    title: 'Descargar mis contratos',
    text: 'Selecciona el servicio para descargar tu contrato',
    chosen: (line) => {
      events.log('contrato_jx_continuar_click');
      events.monitor('click', 'contrato_jx_continuar_click');
      events.click('continuar jx', { dimension7: line ? `movil ${line}` : 'hogar' });
    },
    next: CONTRACTS,
  };
}
