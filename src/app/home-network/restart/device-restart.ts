import { computed, Directive, inject, model, output, signal } from '@angular/core';
import { Observable, Subscription, takeUntil } from 'rxjs';
import { stepTo } from '../../assistance/addresses';
import { FaultRecordService } from '../../assistance/fault-record.service';
import { FaultTicketService } from '../../assistance/tickets/fault-ticket.service';
import { TicketEnd } from '../../assistance/tickets/ticket-run.service';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { pageLeft } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { failedRun } from '../hand-off';
import { LastingState } from '../lasting-runs';
import { RebootSheetStep, RebootStep } from './reboot-steps';
import { RestartTime } from './restart-time.component';
import { RestartsService } from './restarts.service';

/** Base of the sheets for the modem and for decoders: they follow a restart, step by step. */
@Directive()
export abstract class DeviceRestart {
  readonly closed = output();
  readonly isShortHeight = model(false);

  protected readonly restarts = inject(RestartsService);
  protected readonly tickets = inject(FaultTicketService);
  protected readonly record = inject(FaultRecordService);
  protected readonly links = inject(LinkOpenerService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  protected readonly failed = failedRun();
  protected readonly stepTo = stepTo();
  private readonly left = pageLeft();

  protected abstract readonly steps: readonly RebootSheetStep[];
  /** Events of the steps that count down, sent once they show. */
  protected abstract readonly views: readonly [restarting: string, reconnecting: string];
  protected readonly index = signal<number>(RebootStep.ASK);
  protected readonly step = computed(() => this.steps[this.index()]);
  protected readonly isLoading = signal(false);
  protected isRestarting = false;
  protected readonly time = signal<RestartTime | null>(null);

  protected abstract finish(end: TicketEnd): unknown;

  protected follow(restart$: Observable<LastingState>): Subscription {
    this.isRestarting = true;
    this.isLoading.set(true);
    return restart$.pipe(takeUntil(this.left)).subscribe((state) => {
      if (state.end !== 'waiting') return void this.finish(state);
      const { step, time } = state;
      const isNew = step !== this.index();
      this.isLoading.set(false);
      this.index.set(step);
      this.time.set(time);
      if (isNew) this.tell(this.views[step - 1]);
    });
  }

  protected tell(event: string): void {
    this.tagFirebase.setFirebaseAnalytics(event);
  }
}
