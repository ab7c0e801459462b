import { Component, input } from '@angular/core';
import { concat, defer, EMPTY, map, Observable } from 'rxjs';
import { countdown, formatMinutesSeconds } from '../../shared/loading/countdown';
import { ProgressBarComponent } from '../../shared/loading/progress-bar.component';
import { RebootStep } from './reboot-steps';

/** How far a device is that starts anew. */
export interface RestartTime {
  seconds: number;
  /** In percent. */
  progress: number;
}

export interface RestartStep {
  step: number;
  time: RestartTime;
}

/** Counts down a wait of so many minutes that has begun at `since`; nothing once it is over. */
export const restartTime = (minutes: number, since: number): Observable<RestartTime> =>
  defer(() => {
    const all = Math.round(minutes * 60);
    const left = all - Math.round((Date.now() - since) / 1000);
    if (left <= 0) return EMPTY;
    return countdown(left).pipe(
      map((seconds) => ({ seconds, progress: Math.round(100 - (100 * seconds) / all) })),
    );
  });

/** A restarted device goes off, then connects. */
export const restartTimes = (
  off: number,
  connecting: number,
  since: number,
): Observable<RestartStep> =>
  concat(
    restartTime(off, since).pipe(map((time) => ({ step: RebootStep.RESTARTING, time }))),
    restartTime(connecting, since + off * 60_000).pipe(
      map((time) => ({ step: RebootStep.RECONNECTING, time })),
    ),
  );

/** The time that a device still needs. */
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
