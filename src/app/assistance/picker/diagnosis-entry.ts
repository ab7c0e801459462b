import { inject, Injectable, signal } from '@angular/core';
import { catchError, EMPTY, from, switchMap, takeUntil } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { pageLeft } from '../../core/in-view';
import { FaultCardService } from '../fault-card/fault-card.service';
import { FailOrigin, FaultMessages } from '../fault-card/fault-texts';
import { TicketStatus } from '../tickets/ticket-status';
import { DiagnosisSubject, TicketTrayService } from '../tickets/ticket-tray.service';

/** Opens the diagnosis of a chosen service: a new one, or the one that is still open. One instance per page. */
@Injectable()
export class DiagnosisEntry {
  private readonly tray = inject(TicketTrayService);
  private readonly card = inject(FaultCardService);
  private readonly left = pageLeft();

  readonly isBusy = signal(false);
  /** True when the diagnoses of the day are used up. */
  readonly isLimitReached = signal(false);

  /**
   * Opens the diagnosis, or a card that says that this has failed. `card.useCase` is the fault that the card is about;
   * `card.opens` is called before the card opens.
   */
  enter(
    subject: DiagnosisSubject,
    startPage: string,
    card: { useCase?: string; opens?: () => void } = {},
  ): void {
    this.isBusy.set(true);
    this.isLimitReached.set(false);
    this.tray
      .consultaRetrieveTickets(subject)
      .pipe(
        switchMap((ticket) => {
          if (ticket.ticketStatus !== TicketStatus.NOT_MORE_TICKETS)
            return this.tray.switchBandejaTicket(ticket, startPage);
          this.isLimitReached.set(true);
          this.isBusy.set(false);
          return EMPTY;
        }),
        catchError((error: unknown) => {
          if (isHandled(error)) return EMPTY;
          card.opens?.();
          return from(this.fail(card.useCase ?? subject.useCase));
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
