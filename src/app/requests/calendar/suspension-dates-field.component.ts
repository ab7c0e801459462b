import { Component, computed, inject, input, model } from '@angular/core';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { DateRange, RangeRules, rangeText } from './suspension-range';

/** Field for the days of a suspension; a tap opens their calendar. */
@Component({
  selector: 'app-suspension-dates-field',
  template: `
    <h2>Ingresa la fecha de suspensión</h2>
    <button class="mz-row" (click)="openCalendar()">
      <span>
        <small>Selecciona tus fechas</small>
        <b aria-live="polite">{{ text() }}</b>
      </span>
      <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
    </button>
    <small>Mínimo 15 días y máximo {{ rules().maxDays }} días</small>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--mz-3);
    }

    h2 {
      font: var(--mz-strong);
    }

    small {
      font: var(--mz-small);
      color: var(--mz-text-soft);
    }

    button {
      min-height: 60px;
      padding-inline: var(--mz-4);
      border: 1.5px solid var(--mz-edge);
      border-radius: var(--mz-r-small);
    }

    span {
      flex: 1;
    }
  `,
  host: { class: 'mz-card' },
})
export class SuspensionDatesFieldComponent {
  readonly rules = input.required<RangeRules>();
  readonly range = model<DateRange | null>(null);

  private readonly modals = inject(ModalOpenerService);
  /** Range in words: "10 de may - 24 de may". */
  protected readonly text = computed(() => {
    const range = this.range();
    return range ? rangeText(range) : '';
  });

  protected async openCalendar(): Promise<void> {
    const { SuspensionCalendarComponent } = await import('./suspension-calendar.component');
    const modal = await this.modals.open('Fechas de la suspensión', SuspensionCalendarComponent, {
      held: this.range(),
      rules: this.rules(),
    });
    const { data } = await modal.onDidDismiss<{ range: DateRange }>();
    if (data) this.range.set(data.range);
  }
}
