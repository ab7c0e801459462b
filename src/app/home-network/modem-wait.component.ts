import { Component } from '@angular/core';
import { ProgressBarComponent } from '../shared/loading/progress-bar.component';

/** In a page's place while the modem is asked: the header stays in reach. */
@Component({
  selector: 'app-modem-wait',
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
    <app-progress-bar label="Cargando" />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ModemWaitComponent {}
