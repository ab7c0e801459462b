import { Component, input } from '@angular/core';
import { knownCode } from '../../core/known-code';
import { SolesPipe } from '../../shared/pipes/soles.pipe';

/** What was bought, what it costs, the code to ask for it by, and when it is there. */
@Component({
  selector: 'app-bought',
  imports: [SolesPipe],
  template: `
    <dl class="mz-card mz-facts">
      <div>
        <dt>{{ label() }}</dt>
        <dd>{{ name() }}</dd>
      </div>
      <div>
        <dt>Cuota:</dt>
        <dd>{{ price() | soles }} mensual</dd>
      </div>
      @if (knownCode(code()); as known) {
        <div>
          <dt>Código:</dt>
          <dd>{{ known }}</dd>
        </div>
      }
    </dl>
    <p class="mz-notice">
      <img class="mz-icon" src="assets/quorvandix/generics-pages/attention_heavy.svg" alt="" />
      <span>{{ notice() }}</span>
    </p>
  `,
  styleUrl: './bought.component.scss',
})
export class BoughtComponent {
  /** "Canales:", "Producto:", "Plan:" */
  readonly label = input.required<string>();
  readonly name = input.required<string | undefined>();
  readonly price = input.required<string | number | undefined>();
  readonly code = input.required<string | undefined>();
  readonly notice = input.required<string>();

  protected readonly knownCode = knownCode;
}
