import { inject, Injectable, signal } from '@angular/core';
import { catchError, finalize, map, Observable, of, switchMap, takeUntil } from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { isHandled } from '../../core/api/handled-error';
import { untilFound } from '../../core/api/until-found';
import { pageLeft } from '../../core/in-view';
import { SendingService } from '../../core/sending.service';
import { SEE_THROUGH } from '../../core/spinner/external-spinner.service';
import { NetworkStatus } from '../../platform/network';
import { stepTo } from '../addresses';
import { FaultCardService } from '../fault-card/fault-card.service';
import { FailOrigin, FaultMessages } from '../fault-card/fault-texts';
import { FaultEventsService } from '../fault-events.service';
import { FaultRecordService } from '../fault-record.service';
import { TicketId, TroubleTicket } from '../tickets/ticket-records';
import { TicketEnd, TicketRunService } from '../tickets/ticket-run.service';
import { TicketTrayService } from '../tickets/ticket-tray.service';

export interface DiagnosisStart {
  /** Ticket to create; null where the product lacks the service. */
  ticket: TroubleTicket | null;
  /** Page that shows while the diagnosis runs. */
  progress: string;
  /** Page that opens when the customer has read the failure card. */
  back: string;
  /** Name for monitoring. */
  name: string;
  component: 'FORM' | 'SLIDES';
  /** Fault that decides the failure card's button and chat; `pantalla` replaces the card's usual name. */
  useCase: string;
  pantalla?: string;
}

type Outcome = { id: TicketId } | { footer: string; isRefused?: true; error?: unknown } | null;

const { AVERIAS_CONTENCION, BAD_REQ, UNSURE } = FaultMessages;

/** Creates the ticket of a diagnosis, and opens the next page or a card about the failure. One instance per page. */
@Injectable()
export class DiagnosisStartService {
  private readonly runs = inject(TicketRunService);
  private readonly sending = inject(SendingService);
  private readonly tray = inject(TicketTrayService);
  private readonly card = inject(FaultCardService);
  private readonly record = inject(FaultRecordService);
  private readonly events = inject(FaultEventsService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly network = inject(NetworkStatus);
  private readonly stepTo = stepTo();
  private readonly left = pageLeft();

  /** True until the next page shows. */
  readonly isBusy = signal(false);

  start(start: DiagnosisStart): void {
    // the page about the missing network would replace the form, with all that was typed
    if (!this.network.connected) return void this.card.openNetworkNotice(this.left);
    const { ticket, name, component } = start;
    this.isBusy.set(true);
    const began = performance.now();
    const create = () => this.runs.begin(ticket, 0).pipe(switchMap((end) => this.outcome(end)));
    const next$ = this.sending.run(create, { opacity: SEE_THROUGH }, { isOrder: false }).pipe(
      switchMap((outcome) => {
        if (!outcome) return of(null); // an error page shows already
        const time = performance.now() - began;
        if ('id' in outcome) {
          this.events.step(name, component, time);
          this.record.write('ticketID', String(outcome.id));
          return this.stepTo(start.progress);
        }
        if (!outcome.isRefused) this.observabilityService.recordError(outcome.error);
        this.events.step(name, component, time, { error: outcome.error ?? null });
        return this.fail(start, outcome);
      }),
      takeUntil(this.left),
      finalize(() => this.isBusy.set(false)),
    );
    next$.subscribe();
  }

  private outcome(end: TicketEnd): Observable<Outcome> {
    switch (end.end) {
      case 'done':
        return of({ id: end.id });
      case 'refused':
        return of({ footer: AVERIAS_CONTENCION, isRefused: true });
      case 'unanswered':
        // the ticket may exist, and a second one would use up the customer's diagnoses of the day
        return this.tray.ask().pipe(
          map(({ ticketId: id }) => (id ? { id } : undefined)),
          untilFound(),
          map((found) => found ?? { footer: BAD_REQ, error: end.error }),
          catchError((error: unknown) =>
            of(isHandled(error) ? null : { footer: UNSURE, error: end.error }),
          ),
        );
      case 'failed':
        return of({ footer: BAD_REQ, error: end.error });
      default:
        return of(null);
    }
  }

  private async fail(
    { useCase, pantalla, back }: DiagnosisStart,
    { footer, isRefused }: { footer: string; isRefused?: true },
  ): Promise<void> {
    const exit = await this.card.openFailure(useCase, footer, {
      failOrigin: isRefused ? FailOrigin.FAIL_BACKEND_CREAR : FailOrigin.FAIL_HTTP_CREAR,
      ...(pantalla && { pantalla }),
    });
    if (exit) await this.stepTo(back, true);
  }
}
