import { Component, inject } from '@angular/core';
import { whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { FaultPages } from '../addresses';
import { backTo } from '../back-to';
import { DiagnosisStartService } from '../diagnosis/diagnosis-start.service';
import { FaultFormComponent } from '../diagnosis/fault-form.component';
import { FaultEventsService, TicketNames } from '../fault-events.service';
import { FaultRecordService } from '../fault-record.service';
import { faultTicket } from '../tickets/ticket-body';
import { TroubleTicket } from '../tickets/ticket-records';
import { TicketUseCase } from '../tickets/use-cases';

/** Asks what is wrong with the internet, and starts the diagnosis of the line. */
@Component({
  selector: 'app-internet-formulario',
  imports: [FaultFormComponent, HeaderComponent],
  template: `
    <app-header title="Internet" [backTo]="back" quiet />
    <app-fault-form [isBusy]="diagnosis.isBusy()" (submitted)="diagnose($event)" />
  `,
  providers: [DiagnosisStartService],
  host: { class: 'ion-page' },
})
export class InternetFormularioPage {
  protected readonly diagnosis = inject(DiagnosisStartService);
  private readonly events = inject(FaultEventsService);
  private readonly record = inject(FaultRecordService);
  private readonly selectedProduct = inject(ProductService).selectedProduct;
  private technology?: string;

  protected readonly back = backTo(FaultPages.picker);

  constructor() {
    whileInView(() => {
      this.technology = this.selectedProduct.current?.internetTechnology;
      const category = `Asistencia Internet${this.technology === 'FTTH' ? ' - GPON' : ''}`;
      const dimensions = this.events.dimensions('internet');
      this.events.tagManager(category, 'view', 'ingresar datos', dimensions);
      this.events.internet('View_formulario_ingresar_datos');
    });
  }

  protected diagnose(contact: TroubleTicket['additionalData']): void {
    if (this.diagnosis.isBusy()) return;
    this.events.internet('iniciar_diagnostico_click');
    const { relatedObject, entries } = this.record.subject();
    const useCase = this.record.read('usecase');
    this.diagnosis.start({
      ticket: faultTicket(relatedObject, [
        ...entries,
        { key: 'technology', value: this.technology },
        ...contact,
        { key: 'useCase', value: useCase },
      ]),
      progress: FaultPages.internetProgress + (this.technology === 'FTTH' ? '/GPON' : ''),
      back: FaultPages.internetMenu,
      name: `${TicketNames.NAME_INTERNET} - ${this.record.getUseCaseLabel()}`,
      component: 'FORM',
      useCase: useCase ?? TicketUseCase.NO_NAVEGA,
    });
  }
}
