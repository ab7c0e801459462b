import { Component, computed, input } from '@angular/core';
import { MonthlyUsageBar, scaleFor } from './months';

/** Width of the whole drawing; long numbers may need more. */
const WIDTH = 275;
const TOP = 24;
const HEIGHT = 116;
const BAR = 18;
const DIGIT = 8;

/** Draws a bar for the gigabytes of each month. A chart that is too wide, as with large text, can be scrolled. */
@Component({
  selector: 'app-month-bars',
  template: `
    <svg
      role="img"
      [attr.aria-label]="words()"
      [attr.viewBox]="'0 0 ' + width() + ' ${TOP + HEIGHT + 40}'"
      [style.width.rem]="width() / 16"
    >
      <path class="axis" [attr.d]="axes()" />
      <path class="line" [attr.d]="'M' + axis() + ' ${TOP}H' + width()" />
      <text y="${TOP + 4}" text-anchor="end" [attr.x]="axis() - 4">{{ scale() }}</text>
      <text y="${TOP + HEIGHT}" text-anchor="end" [attr.x]="axis() - 4">0</text>
      @for (bar of drawn(); track $index) {
        <path class="bar" [attr.d]="bar.shape" />
        <text class="value" text-anchor="middle" [attr.x]="bar.x" [attr.y]="bar.top - 6">
          {{ bar.label }} GB
        </text>
        <text class="month" text-anchor="middle" y="${TOP + HEIGHT + 18}" [attr.x]="bar.x">
          {{ bar.month }}
        </text>
        <text text-anchor="middle" y="${TOP + HEIGHT + 34}" [attr.x]="bar.x">{{ bar.year }}</text>
      }
    </svg>
  `,
  styles: `
    :host {
      display: block;
      margin-inline: calc(-1 * var(--mz-3)); /* on the smallest phones six months need it */
      overflow-x: auto;
    }

    svg {
      display: block;
      margin: 0 auto;
    }

    text {
      font: 450 12px/1 var(--mz-font);
      fill: var(--mz-text-soft);
    }

    .value,
    .month {
      font-weight: 650;
      fill: var(--mz-text);
    }

    .axis,
    .line {
      fill: none;
      stroke: var(--mz-edge);
    }

    .line {
      stroke: var(--mz-line);
    }

    .bar {
      fill: var(--mz-brand);
    }
  `,
  host: { tabindex: '0' },
})
export class MonthBarsComponent {
  readonly bars = input.required<readonly MonthlyUsageBar[]>();

  protected readonly scale = computed(() => scaleFor(this.bars()));
  /** Width of the numbers beside the axis. */
  protected readonly axis = computed(() => 3 + DIGIT * `${this.scale()}`.length);
  private readonly month = computed(() => {
    const digits = Math.max(2, ...this.bars().map(({ label }) => label.length));
    return Math.max(18 + DIGIT * digits, (WIDTH - this.axis()) / this.bars().length);
  });
  protected readonly width = computed(() => this.axis() + this.bars().length * this.month());
  protected readonly axes = computed(
    () => `M${this.axis()} ${TOP}V${TOP + HEIGHT}H${this.width()}`,
  );
  protected readonly words = computed(() =>
    this.bars()
      .map(({ month, year, label }) => `${month} ${year}: ${label} GB`)
      .join(', '),
  );
  protected readonly drawn = computed(() =>
    this.bars().map((bar, i) => {
      const height = (bar.value / this.scale()) * HEIGHT;
      const top = TOP + HEIGHT - height;
      const x = this.axis() + (i + 0.5) * this.month();
      const round = Math.min(6, height);
      const shape = `M${x - BAR / 2} ${TOP + HEIGHT}V${top + round}q0 ${-round} ${round} ${-round}h${BAR - 2 * round}q${round} 0 ${round} ${round}V${TOP + HEIGHT}Z`;
      return { ...bar, x, top, shape };
    }),
  );
}
