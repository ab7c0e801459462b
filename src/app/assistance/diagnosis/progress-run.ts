import {
  catchError,
  combineLatest,
  EMPTY,
  filter,
  interval,
  map,
  merge,
  NEVER,
  Observable,
  of,
  startWith,
  switchMap,
  take,
  takeUntil,
  takeWhile,
  timer,
} from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { FaultErrorDescriptions } from '../fault-errors';
import { nullIfFailed } from '../tickets/null-if-failed';
import { TicketState } from '../tickets/ticket-records';
import { isInFlight, TicketStatus } from '../tickets/ticket-status';

const SECOND = 1000;

/** Times of a diagnosis, in milliseconds. */
export interface ProgressPlan {
  /** Time from one percent to the next while the back end works on the diagnosis. */
  step: number;
  /** Times at which the back end is asked; the last answer decides. */
  asksAt: readonly number[];
  /**
   * Time from one percent to the next when the first answer already holds the result. Only a plan with this time asks
   * the back end at the very start, too.
   */
  shortStep?: number;
  /** True when the result fills the bar at once. */
  jumps?: true;
}

export interface ProgressEnd {
  state?: TicketState;
  /** Reason why an adviser takes over: no verdict in time, an error of the back end, or a failed request. */
  adviser?: 'PROGRESS' | 'ERROR_BACKEND' | 'HTTP_ERROR';
  error?: unknown;
  /** True when the first reply already held the result. */
  isShort?: true;
}

export interface Progress {
  percent: number;
  end?: ProgressEnd;
}

type Ask = () => Observable<TicketState>;

/**
 * Counts the percentage up while the back end diagnoses a line, and ends with the result. `since` is the time at which
 * the diagnosis began. Time also counts while the phone sleeps.
 */
export function progressRun(plan: ProgressPlan, ask: Ask, since: number): Observable<Progress> {
  const { shortStep } = plan;
  if (!shortStep) return wait(plan, ask, since);
  return ask().pipe(
    nullIfFailed(),
    switchMap((state) =>
      state && !isInFlight(state.ticketStatus)
        ? fill(shortStep, since, { state, isShort: true })
        : wait(plan, ask, since),
    ),
  );
}

const percents = (step: number, since: number) =>
  interval(step).pipe(
    startWith(null),
    map(() => Math.max(0, Math.round((Date.now() - since) / step))),
  );

/** Emits at this time. A phone's timers stop while it sleeps, so the clock is asked, too. */
const at = (time: number) =>
  merge(timer(new Date(time)), interval(SECOND).pipe(filter(() => Date.now() >= time))).pipe(
    take(1),
  );

const fill = (step: number, since: number, end: ProgressEnd): Observable<Progress> =>
  percents(step, since).pipe(
    map((percent) => (percent >= 100 ? { percent: 100, end } : { percent })),
    takeWhile(({ end }) => !end, true),
  );

/** Counts up to 99 until the answer is there. */
const wait = (plan: ProgressPlan, ask: Ask, since: number): Observable<Progress> =>
  combineLatest([
    percents(plan.step, since),
    result(plan, ask, since).pipe(startWith(undefined)),
  ]).pipe(
    map(([percent, end]) => {
      const isOver = end && (percent >= 100 || plan.jumps || end.adviser === 'HTTP_ERROR');
      return isOver ? { percent: 100, end } : { percent: Math.min(99, percent) };
    }),
    takeWhile(({ end }) => !end, true),
  );

/** Asks at the planned times until an answer decides how the diagnosis ends; the last answer always does. */
function result(plan: ProgressPlan, ask: Ask, since: number): Observable<ProgressEnd> {
  const times = plan.asksAt.map((after) => since + after);
  const last = times.pop()!;
  const early = times
    .filter((time) => time >= Date.now())
    .map((time) =>
      at(time).pipe(
        switchMap(ask),
        switchMap((state) => (isInFlight(state.ticketStatus) ? EMPTY : of({ state }))),
        catchError(failed),
        takeUntil(at(last)), // otherwise a late answer would count as the last one
      ),
    );
  const final = at(last).pipe(
    switchMap(() => decide(ask)),
    catchError(failed),
  );
  return merge(...early, final).pipe(take(1));
}

/** Judges the last answer. After an error of the back end it asks once more. */
const decide = (ask: Ask, isRepeat = false): Observable<ProgressEnd> =>
  ask().pipe(
    switchMap((state): Observable<ProgressEnd> => {
      const { ticketStatus } = state;
      if (ticketStatus === TicketStatus.WA_DEFAULT)
        return isRepeat
          ? of({
              state,
              adviser: 'ERROR_BACKEND',
              error: FaultErrorDescriptions.STATUS_ERROR_BACKEND,
            })
          : decide(ask, true);
      return of(
        isInFlight(ticketStatus)
          ? { state, adviser: 'PROGRESS', error: FaultErrorDescriptions.NO_STATUS_FCR }
          : { state },
      );
    }),
  );

/** Ends a run whose request has failed. Emits nothing when core has already opened a page for the error. */
const failed = (error: unknown): Observable<ProgressEnd> =>
  isHandled(error) ? NEVER : of({ adviser: 'HTTP_ERROR', error });
