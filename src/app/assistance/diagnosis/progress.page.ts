import { Component, inject, input, signal } from '@angular/core';
import { delay, of, switchMap, tap } from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { whileInView } from '../../core/in-view';
import { HeaderComponent } from '../../shared/header/header.component';
import { SpinnerComponent } from '../../shared/loading/spinner.component';
import { FaultPages, stepTo } from '../addresses';
import { backTo } from '../back-to';
import { FaultRecordService } from '../fault-record.service';
import { serviceTitle } from '../service-titles';
import { FaultTicketService } from '../tickets/fault-ticket.service';
import { ProgressEventsService } from './progress-events.service';
import { Diagnosed, pageAfter, PROGRESS_PLANS } from './progress-plans';
import { ProgressRingComponent } from './progress-ring.component';
import { ProgressEnd, progressRun } from './progress-run';

/** Milliseconds for which a full ring shows. */
const PAUSE = 1000;
const TV_PAUSE = 500;

/** Shows a percentage while the back end diagnoses a service, then opens the page for the result. */
@Component({
  selector: 'app-progress-spinner',
  imports: [HeaderComponent, ProgressRingComponent, SpinnerComponent],
  template: `
    <app-header [title]="title(service())" [backTo]="back" quiet />
    @if (percent() === null) {
      <app-spinner />
    } @else {
      <app-progress-ring
        [percent]="percent()!"
        [isFibre]="variant() === 'GPON'"
        [full]="service() === 'mobile' ? 'Completado...' : 'Completado'"
      />
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class ProgressPage {
  /** Service that is diagnosed, from the route's data. */
  readonly service = input.required<Diagnosed>();
  /** Route parameter: "GPON" for fibre. */
  readonly variant = input<string>();

  private readonly tickets = inject(FaultTicketService);
  private readonly events = inject(ProgressEventsService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly stepTo = stepTo();
  private readonly record = inject(FaultRecordService);

  private readonly createdAt = performance.now();
  /** Milliseconds until the page came into view for the first time. */
  private setUp?: number;

  protected readonly title = serviceTitle;
  protected readonly back = backTo(FaultPages.picker);
  protected readonly percent = signal<number | null>(null);

  constructor() {
    whileInView(() => {
      const service = this.service();
      const ticketId = this.record.read('ticketID') ?? '';
      const start = performance.now();
      this.setUp ??= start - this.createdAt;
      this.events.opened(service, this.setUp, this.variant());
      let isFirst = true;
      const ask = () => {
        const tells = !isFirst;
        isFirst = false;
        return this.tickets
          .followTicket(ticketId)
          .pipe(tap(() => tells && this.events.answered(service, performance.now() - start)));
      };
      const since = this.record.endOf(ticketId, 0);
      return progressRun(PROGRESS_PLANS[service], ask, since)
        .pipe(
          switchMap(({ percent, end }) => {
            this.percent.set(percent);
            return end ? of(end).pipe(delay(pauseAfter(service, end))) : [];
          }),
        )
        .subscribe((end) => {
          const { error, adviser } = end;
          if (adviser === 'HTTP_ERROR') this.observabilityService.recordError(error);
          this.events.ended(service, end, performance.now() - start, this.variant());
          void this.stepTo(pageAfter(service, ticketId, end));
        });
    });
  }
}

function pauseAfter(service: Diagnosed, { adviser, isShort }: ProgressEnd): number {
  if (adviser === 'HTTP_ERROR' || service === 'mobile') return 0;
  if (service === 'cableTv') return isShort ? TV_PAUSE : 0;
  return PAUSE;
}
