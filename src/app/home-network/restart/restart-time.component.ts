import { Component, input } from '@angular/core';
import { concat, defer, EMPTY, map, Observable } from 'rxjs';
import { countdown, formatMinutesSeconds } from '../../shared/loading/countdown';
import { ProgressBarComponent } from '../../shared/loading/progress-bar.component';

/** Time that a device still needs to restart, and its progress. */
export interface RestartTime {
  seconds: number;
  /** Progress in percent. */
  progress: number;
}

/** State of a device that restarts, with its step, counted from 1. */
export interface Restarting {
  end: 'waiting';
  step: number;
  time: RestartTime;
}

/** Counts down the steps of a restart that has begun at `since`, and skips the steps that are over. */
export function restartTimes(
  [minutes, ...more]: readonly number[],
  since: number,
  step = 1,
): Observable<Restarting> {
  const all = Math.round(minutes * 60);
  const timeOf = (seconds: number) => ({
    seconds,
    progress: Math.round(100 - (100 * seconds) / all),
  });
  const times$ = defer(() => {
    const left = all - Math.round((Date.now() - since) / 1000);
    return left > 0 ? countdown(left) : EMPTY;
  }).pipe(map((seconds) => ({ end: 'waiting' as const, step, time: timeOf(seconds) })));
  return more.length
    ? concat(times$, restartTimes(more, since + minutes * 60_000, step + 1))
    : times$;
}

/** Shows the time that a device still needs. */
@Component({
  selector: 'app-restart-time',
  imports: [ProgressBarComponent],
  template: `
    <app-progress-bar label="Reinicio" [value]="time().progress" />
    <p class="mz-lead">
      Tiempo restante <b>{{ format(time().seconds) }} {{ unit() }}</b>
    </p>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--mz-2);
    }
  `,
})
export class RestartTimeComponent {
  readonly time = input.required<RestartTime>();
  readonly unit = input('min.');
  protected readonly format = formatMinutesSeconds;
}
