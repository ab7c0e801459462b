import { Component, inject, signal } from '@angular/core';
import { finalize, takeUntil } from 'rxjs';
import { CustomerService } from '../../core/customer/customer.service';
import { pageLeft, whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { FaultPages } from '../addresses';
import { backTo } from '../back-to';
import { DiagnosisStartService } from '../diagnosis/diagnosis-start.service';
import { FaultFormComponent } from '../diagnosis/fault-form.component';
import { FaultModalScreen } from '../fault-card/fault-texts';
import { FaultEventsService, TicketNames } from '../fault-events.service';
import { FaultRecordService, ownNotes } from '../fault-record.service';
import { getParseBodyCreateAveria } from '../tickets/ticket-body';
import { TroubleTicket } from '../tickets/ticket-records';
import { TicketUseCase } from '../tickets/use-cases';

/** Asks what is wrong with the television, and has the service diagnosed. */
@Component({
  selector: 'app-tv-formulario',
  imports: [FaultFormComponent, HeaderComponent],
  template: `
    <app-header title="TV" [backTo]="back" quiet />
    <app-fault-form [isBusy]="isBusy()" (submitted)="diagnose($event)" />
  `,
  host: { class: 'ion-page' },
})
export class TvFormularioPage {
  private readonly diagnosis = inject(DiagnosisStartService);
  private readonly events = inject(FaultEventsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly record = inject(FaultRecordService);
  private readonly left = pageLeft();

  protected readonly back = backTo(FaultPages.picker);
  protected readonly isBusy = signal(false);

  constructor() {
    ownNotes();
    whileInView(() => {
      this.tell(
        'view',
        'ingresar datos',
        'View_formulario_tv_ingresar_datos',
        'view_formulario_iptv',
      );
    });
  }

  protected diagnose(contact: TroubleTicket['additionalData']): void {
    const product = this.productService.selectedProduct.current;
    if (this.isBusy() || !product) return;
    this.isBusy.set(true);
    this.tell(
      'click',
      'iniciar diagnostico',
      'iniciar_diagnostico_tv_click',
      'formulario_iptv_iniciar_click',
    );
    const { isIptv } = this.record;
    const useCase = isIptv ? TicketUseCase.CABLEIPTV : TicketUseCase.CABLETV;
    const customer = this.customerService.selectedCustomer.current;
    const ticket = getParseBodyCreateAveria(customer, product, useCase);
    this.diagnosis
      .start({
        ticket: ticket && { ...ticket, additionalData: [...ticket.additionalData, ...contact] },
        progress: FaultPages.tvProgress,
        back: FaultPages.picker,
        name: TicketNames.NAME_TV,
        component: 'FORM',
        useCase,
        pantalla: isIptv ? FaultModalScreen.IPTV_CREAR : FaultModalScreen.CABLETV_CREAR,
      })
      .pipe(
        takeUntil(this.left),
        finalize(() => this.isBusy.set(false)),
      )
      .subscribe();
  }

  private tell(action: string, label: string, cable: string, iptv: string): void {
    this.events.tagManager('Analisis TV', action, label, this.events.dimensions('tv'));
    this.events.tv(cable, iptv);
  }
}
