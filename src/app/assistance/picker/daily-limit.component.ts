import { Component, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { timer } from 'rxjs';

const READING_TIME = 3000;

/** Says that the diagnoses of the day are used up. It disappears by itself. */
@Component({
  selector: 'app-daily-limit',
  template: `
    <p class="mz-notice" data-tone="late" role="alert">
      Solo puedes realizar 2 diagnósticos por día.<br />Realiza uno nuevo mañana.
    </p>
  `,
  styles: `
    :host {
      position: sticky;
      bottom: var(--mz-4);
      margin-top: auto;
    }
  `,
})
export class DailyLimitComponent {
  readonly gone = output();

  constructor() {
    timer(READING_TIME)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.gone.emit());
  }
}
