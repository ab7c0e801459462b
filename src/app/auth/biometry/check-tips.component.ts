import { Component, input } from '@angular/core';

interface Tip {
  icon: string;
  text: string;
}

const FOLDER = 'assets/icon/svg/biometria/';

const CONDITIONS: readonly Tip[] = [
  { icon: 'clean_camera.svg', text: 'Limpia la cámara frontal de tu celular' },
  { icon: 'iluminado.svg', text: 'Escoge un lugar iluminado' },
  { icon: 'gorra.svg', text: 'No use lentes, gorras u otros' },
];

export const TIPS_BEFORE_SCAN: readonly Tip[] = [
  { icon: 'user.svg', text: 'Debes ser el titular de la línea' },
  { icon: 'tarjet.svg', text: 'Ten a la mano tu DNI o CE' },
  ...CONDITIONS,
];

export const TIPS_AFTER_FAILURE: readonly Tip[] = [
  ...CONDITIONS,
  { icon: 'rostro.svg', text: 'Enfoca tu rostro dentro del círculo' },
];

/** Tips for a good scan. */
@Component({
  selector: 'app-check-tips',
  template: `
    @for (tip of tips(); track tip.icon) {
      <li>
        <img class="mz-icon" [src]="folder + tip.icon" alt="" />
        {{ tip.text }}
      </li>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--mz-2);
      padding: var(--mz-3) var(--mz-4);
      border-radius: var(--mz-r-card);
      background: var(--mz-canvas);
      text-align: start;
    }

    li {
      display: flex;
      align-items: center;
      gap: var(--mz-3);
      list-style: none;
    }
  `,
  host: { role: 'list' },
})
export class CheckTipsComponent {
  readonly tips = input.required<readonly Tip[]>();
  protected readonly folder = FOLDER;
}
