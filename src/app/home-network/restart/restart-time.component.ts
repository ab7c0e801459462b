import { Component, input } from '@angular/core';
import { concat, map, Observable } from 'rxjs';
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

/** Counts down a wait of so many minutes. */
export function restartTime(minutes: number): Observable<RestartTime> {
  const all = Math.round(minutes * 60);
  return countdown(all).pipe(
    map((seconds) => ({ seconds, progress: Math.round(100 - (100 * seconds) / all) })),
  );
}

/** A restarted device goes off, then connects. No query follows: it takes as long as it takes. */
export const restartTimes = (off: number, connecting: number): Observable<RestartStep> =>
  concat(
    restartTime(off).pipe(map((time) => ({ step: RebootStep.RESTARTING, time }))),
    restartTime(connecting).pipe(map((time) => ({ step: RebootStep.RECONNECTING, time }))),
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
