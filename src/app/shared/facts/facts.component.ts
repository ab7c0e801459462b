import { Component, computed, input } from '@angular/core';

/** A label and its value. `oldPrice` shows crossed out before the value. A row with neither of them does not show. */
export type Fact = readonly [
  label: string,
  value: string | number | false | null | undefined,
  oldPrice?: string,
];

/** Details of an order or a payment, row by row. */
@Component({
  selector: 'app-facts',
  template: `
    <dl class="mz-card mz-facts">
      @for (fact of shown(); track fact[0]) {
        <div>
          <dt>{{ fact[0] }}</dt>
          @if (fact[2]; as oldPrice) {
            <dd>
              <s>{{ oldPrice }}</s> {{ fact[1] }}
            </dd>
          } @else {
            <dd>{{ fact[1] }}</dd>
          }
        </div>
      }
    </dl>
  `,
  styles: `
    :host {
      display: contents;
    }

    dd {
      white-space: pre-line;
    }
  `,
})
export class FactsComponent {
  readonly rows = input.required<readonly Fact[]>();

  protected readonly shown = computed(() =>
    this.rows().filter(([, value, oldPrice]) => value || oldPrice),
  );
}
