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
  /** True when the diagnoses of the day are used up. */
  readonly isFull = signal(false);

  /**
   * Leads on. Where this fails, `card` names the fault that the customer's card is about, and hears that it
   * opens.
   */
  enter(
    question: TrayQuestion,
    startPage: string,
    card: { useCase?: string; opens?: () => void } = {},
  ): void {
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
        catchError((error: unknown) => {
          if (isHandled(error)) return EMPTY;
          card.opens?.();
          return from(this.fail(card.useCase ?? question.useCase));
        }),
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
