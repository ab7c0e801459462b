import { Component } from '@angular/core';
import { contentPicture } from '../../shared/content-picture';

/** Shows what the service brings to a line without television: channels, and the videos of a partner. */
@Component({
  selector: 'app-internet-plan',
  template: `
    <img class="channels" [src]="channels" alt="" />
    <p><b>+90 Canales en VIVO + Canales exclusivos</b></p>
    <p class="mz-lead">Máximo 4 dispositivos y 2 sesiones en simultáneo</p>
    <section>
      <img class="mz-icon" data-size="tile" src="assets/quorvandix/disney/combo.svg" alt="" />
      <p>
        <b>Zevod+</b>
        Beneficio sin costo adicional por 18 meses, renovable* desde la activación. Válido hasta
        agotar stock de 400 mil suscripciones.
      </p>
    </section>
    <small>
      *La renovación del beneficio por un periodo adicional se encuentra sujeta a decisión
      discrecional de Zelkoran.
    </small>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--mz-3);
    }

    .channels {
      width: 100%;
      aspect-ratio: 358 / 120;
      object-fit: cover;
      border-radius: var(--mz-r-small);
      background: var(--mz-action-soft);
    }

    section {
      display: flex;
      gap: var(--mz-3);
      padding: var(--mz-3);
      border-radius: var(--mz-r-small);
      background: var(--mz-canvas);
      font: var(--mz-small);
      text-align: start;
    }

    section b {
      display: block;
      font: var(--mz-strong);
    }

    small {
      font: var(--mz-caption);
      color: var(--mz-text-soft);
    }
  `,
})
export class InternetPlanComponent {
  protected readonly channels = contentPicture('appqv/zunfo/tv-channels.png');
}
