import { inject, Injectable, signal } from '@angular/core';
import { catchError, EMPTY, from, switchMap, takeUntil } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { pageLeft } from '../../core/in-view';
import { FaultCardService } from '../fault-card/fault-card.service';
import { FailOrigin, FaultMessages } from '../fault-card/fault-texts';
import { TicketStatus } from '../tickets/ticket-status';
import { TicketTrayService, TrayQuestion } from '../tickets/ticket-tray.service';

/** Leads from a choice into its diagnosis, new or still open. Every page that offers one has its own. */
@Injectable()
export class DiagnosisEntry {
  private readonly tray = inject(TicketTrayService);
  private readonly card = inject(FaultCardService);
  private readonly left = pageLeft();

  readonly isBusy = signal(false);
  /** The diagnoses of the day are used up. */
  readonly isFull = signal(false);

  /** `cardUseCase` names the fault on the card of a failure. */
  enter(question: TrayQuestion, startPage: string, cardUseCase = question.useCase): void {
    this.isBusy.set(true);
    this.isFull.set(false);
    this.tray
      .consultaRetrieveTickets(question)
      .pipe(
        switchMap((ticket) => {
          if (ticket.ticketStatus !== TicketStatus.NOT_MORE_TICKETS)
            return this.tray.switchBandejaTicket(ticket, startPage);
          this.isFull.set(true);
          this.isBusy.set(false);
          return EMPTY;
        }),
        catchError((error: unknown) => (isHandled(error) ? EMPTY : from(this.fail(cardUseCase)))),
        takeUntil(this.left),
      )
      .subscribe();
  }

  private async fail(useCase: string): Promise<void> {
    await this.card.openFailure(useCase, FaultMessages.BAD_REQ, {
      failOrigin: FailOrigin.FAIL_HTTP_RETRIEVE,
    });
    this.isBusy.set(false);
  }
}
