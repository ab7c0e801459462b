import { Component, input } from '@angular/core';
import { ProgressBarComponent } from '../shared/loading/progress-bar.component';

/** In place of a page's content while the modem is asked: about a minute. */
@Component({
  selector: 'app-device-wait',
  imports: [ProgressBarComponent],
  template: `
    <div class="mz-result" role="status">
      <img
        src="assets/quorvandix/autogestion-hogar/spinner-gestion/image-spinner-modem.svg"
        alt=""
      />
      <h1 class="mz-display">Cargando...</h1>
      <p class="mz-lead">Espera un momento, estamos obteniendo la información que quieres ver</p>
    </div>
    <app-progress-bar [label]="label()" />
  `,
  styles: `
    :host {
      flex: 1;
      display: flex;
      flex-direction: column;
    }
  `,
})
export class DeviceWaitComponent {
  /** What a screen reader calls the wait. */
  readonly label = input.required<string>();
}
