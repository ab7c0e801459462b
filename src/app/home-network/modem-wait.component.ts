import { Component, computed, input, signal } from '@angular/core';
import { interval, merge, take, tap } from 'rxjs';
import { HomeNetworkTimings as Times } from '../../environments/home-network';
import { whileInView } from '../core/in-view';
import { ProgressBarComponent } from '../shared/loading/progress-bar.component';
import { keepPictures } from '../shared/preload-image';

const FOLDER = 'assets/quorvandix/autogestion-hogar/spinner-gestion/image-spinner-';
const TEXTS = [
  {
    img: `${FOLDER}modem.svg`,
    title: 'Cargando...',
    text: 'Espera un momento, estamos obteniendo la información que quieres ver',
  },
  {
    img: `${FOLDER}control.svg`,
    title: '...tu control total',
    text: 'Estás cerca de tener el control total de tu internet',
  },
] as const;
const TURN = 5000;

/** Milliseconds that the modem may take for each operation. */
const EXPECTED = {
  CREDENTIAL:
    Times.time_wait_status_listCredential + Times.time_await_reitento_listCredential + 3000,
  DEVICES: Times.time_wait_status_deviceConected + Times.time_await_reitento_deviceConected,
  RESET: 2 * Times.time_wait_status_resetFactory + Times.time_await_reitento_resetFactory + TURN,
  NAT: Times.time_wait_status_nateo + Times.time_await_reintento_nateo,
} as const;

/** Replaces a page's content while the app waits for the modem's answer. The customer can still use the header. */
@Component({
  selector: 'app-modem-wait',
  imports: [ProgressBarComponent],
  template: `
    <div class="mz-result">
      <img [src]="shown().img" alt="" />
      <h1 class="mz-display">{{ shown().title }}</h1>
      <p class="mz-lead">{{ shown().text }}</p>
    </div>
    <app-progress-bar label="Cargando" [value]="progress()" />
    <p class="mz-lead" role="status">
      Estamos cargando tu información, esto puede tardar unos minutos
    </p>
  `,
  styles: `
    :host {
      display: contents;
      text-align: center;
    }
  `,
})
export class ModemWaitComponent {
  readonly operation = input.required<keyof typeof EXPECTED>();

  private readonly turn = signal(0);
  protected readonly shown = computed(() => TEXTS[this.turn() % TEXTS.length]);
  protected readonly progress = signal(0);

  constructor() {
    keepPictures(...TEXTS.map(({ img }) => img));
    whileInView(() => {
      this.progress.set(0);
      const turns$ = interval(TURN).pipe(tap((turn) => this.turn.set(turn + 1)));
      const steps$ = interval(EXPECTED[this.operation()] / 100).pipe(
        take(100),
        tap((step) => this.progress.set(step + 1)),
      );
      return merge(turns$, steps$).subscribe();
    });
  }
}
