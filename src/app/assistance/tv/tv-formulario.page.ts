import { Component, inject } from '@angular/core';
import { CustomerService } from '../../core/customer/customer.service';
import { whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { FaultPages } from '../addresses';
import { backTo } from '../back-to';
import { DiagnosisStartService } from '../diagnosis/diagnosis-start.service';
import { FaultFormComponent } from '../diagnosis/fault-form.component';
import { FaultModalScreen } from '../fault-card/fault-texts';
import { FaultEventsService, TicketNames } from '../fault-events.service';
import { FaultRecordService } from '../fault-record.service';
import { getParseBodyCreateAveria } from '../tickets/ticket-body';
import { TroubleTicket } from '../tickets/ticket-records';
import { TicketUseCase } from '../tickets/use-cases';

/** Asks what is wrong with the television, and starts its diagnosis. */
@Component({
  selector: 'app-tv-formulario',
  imports: [FaultFormComponent, HeaderComponent],
  template: `
    <app-header title="TV" [backTo]="back" quiet />
    <app-fault-form [isBusy]="diagnosis.isBusy()" (submitted)="diagnose($event)" />
  `,
  providers: [DiagnosisStartService],
  host: { class: 'ion-page' },
})
export class TvFormularioPage {
  protected readonly diagnosis = inject(DiagnosisStartService);
  private readonly events = inject(FaultEventsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly record = inject(FaultRecordService);

  protected readonly back = backTo(FaultPages.picker);

  constructor() {
    whileInView(() => {
      this.events.tvPage(
        'view',
        'ingresar datos',
        'View_formulario_tv_ingresar_datos',
        'view_formulario_iptv',
      );
    });
  }

  protected diagnose(contact: TroubleTicket['additionalData']): void {
    const product = this.productService.selectedProduct.current;
    if (this.diagnosis.isBusy() || !product) return;
    this.events.tvPage(
      'click',
      'iniciar diagnostico',
      'iniciar_diagnostico_tv_click',
      'formulario_iptv_iniciar_click',
    );
    const { isIptv } = this.record;
    const useCase = isIptv ? TicketUseCase.CABLEIPTV : TicketUseCase.CABLETV;
    const customer = this.customerService.selectedCustomer.current;
    const ticket = getParseBodyCreateAveria(customer, product, useCase);
    this.diagnosis.start({
      ticket: ticket && { ...ticket, additionalData: [...ticket.additionalData, ...contact] },
      progress: FaultPages.tvProgress,
      back: FaultPages.picker,
      name: TicketNames.NAME_TV,
      component: 'FORM',
      useCase,
      pantalla: isIptv ? FaultModalScreen.IPTV_CREAR : FaultModalScreen.CABLETV_CREAR,
    });
  }
}
