import { Component, inject, input, signal } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { whileInView } from '../../core/in-view';
import { FaultPages, stepTo } from '../addresses';
import { backTo } from '../back-to';
import { mobileResetMessage } from '../diagnosis/reset-messages';
import { ResetViewComponent } from '../diagnosis/reset-view.component';
import { FaultEventsService } from '../fault-events.service';
import { FaultTicketService } from '../tickets/fault-ticket.service';
import { TicketStatus } from '../tickets/ticket-status';

/** Says that the mobile network was put right, and asks whether the line works again. */
@Component({
  selector: 'app-movil-technical-solved',
  imports: [ResetViewComponent],
  template: `
    <app-reset-view
      title="Móvil"
      [back]="back"
      [message]="message"
      [asks]="true"
      [isBusy]="isBusy()"
      (worked)="answer($event)"
    />
  `,
  host: { class: 'ion-page' },
})
export class MovilTechnicalSolvedPage {
  readonly ticketId = input.required<string>();

  private readonly tickets = inject(FaultTicketService);
  private readonly events = inject(FaultEventsService);
  private readonly analytics = inject(AnalyticsService);
  private readonly stepTo = stepTo();

  protected readonly back = backTo(FaultPages.picker);
  protected readonly message = mobileResetMessage;
  protected readonly isBusy = signal(false);

  constructor() {
    whileInView(() => {
      this.tell('view', 'confirmacion diagnostico', 'view_tutorial_movil_diagnostico_terminado');
    });
  }

  protected answer(hasWorked: boolean): void {
    if (this.isBusy()) return;
    this.isBusy.set(true);
    if (!hasWorked) {
      const event = 'NO_funciono_tutorial_movil_diagnostico_click';
      this.tell('reinicio - funciono', 'no', event);
      return void this.stepTo(FaultPages.adviser(this.ticketId(), 'RESET_TOTAL'));
    }
    this.tell('reinicio-funciono', 'si', 'SI_funciono_tutorial_movil_diagnostico_click');
    this.tickets.closeLater(this.ticketId(), TicketStatus.SOLVED);
    void this.stepTo(FaultPages.confirmation('RESET'));
  }

  private tell(action: string, label: string, event: string): void {
    void this.analytics.report({
      gtm: ['Asistencia Movil', action, label, this.events.dimensions('mobile')],
      firebase: event,
    });
  }
}
