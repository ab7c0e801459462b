import { Component, computed, CUSTOM_ELEMENTS_SCHEMA, input, output } from '@angular/core';
import 'cally';
import { localDay, parseLocal } from '../../core/dates';

/** Day of a date from the calendar, whose dates are midnights in UTC. */
const dayOf = (date: Date) => date.toISOString().slice(0, 10);

/** Calendar of one month at a time, whose days can be tapped. `looks` marks the chosen ones. */
@Component({
  selector: 'app-calendar-grid',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <calendar-date
      #calendar
      locale="es-PE"
      [firstDayOfWeek]="firstWeekday()"
      [formatWeekday]="firstWeekday() === 7 ? 'narrow' : 'short'"
      [min]="minDay()"
      [max]="maxDay()"
      [focusedDate]="startDay()"
      [isDateDisallowed]="isRefused()"
      [getDayParts]="parts()"
      (change)="tap(calendar.value)"
    >
      <img slot="previous" src="assets/icon/svg/chevron.svg" alt="Mes anterior" />
      <calendar-heading slot="heading" month="long" year="numeric"></calendar-heading>
      <img slot="next" src="assets/icon/svg/chevron.svg" alt="Mes siguiente" />
      <calendar-month></calendar-month>
    </calendar-date>
  `,
  styles: `
    calendar-date {
      width: 100%;
      max-width: 400px;
      margin-inline: auto;
    }

    /* no gaps: on a small phone the last days of a month would lie below the edge */
    calendar-date::part(container) {
      gap: 0;
    }

    calendar-date::part(header) {
      min-height: var(--mz-target);
    }

    calendar-date::part(button) {
      width: var(--mz-target);
      height: var(--mz-target);
      border: 0;
      border-radius: 50%;
      background: none;
    }

    img[slot] {
      width: 24px;
      height: 24px;
    }

    img[slot='previous'] {
      rotate: 180deg;
    }

    calendar-heading {
      font: var(--mz-strong);
    }

    calendar-heading::first-letter {
      text-transform: uppercase;
    }

    calendar-month {
      --color-accent: var(--mz-action);

      width: 100%;
    }

    calendar-month::part(heading) {
      display: none;
    }

    calendar-month::part(table) {
      width: 100%;
      table-layout: fixed;
    }

    calendar-month::part(th) {
      width: auto;
      height: auto;
      font: var(--mz-caption);
      color: var(--mz-text-soft);
    }

    calendar-month::part(td) {
      padding: 0;
    }

    calendar-month::part(button) {
      width: 100%;
      height: 44px;
      border-radius: 0;
      font: var(--mz-body);
      font-size: min(1rem, var(--mz-width) * 0.065);
    }

    calendar-month::part(disallowed) {
      color: var(--mz-text-soft);
    }

    calendar-month::part(between),
    calendar-month::part(from) {
      opacity: 1; /* a chosen day is not dimmed, even if it cannot be changed */
    }

    calendar-month::part(between) {
      background: var(--mz-action-soft);
    }

    calendar-month::part(from),
    calendar-month::part(to) {
      background: var(--mz-action);
      color: #fff;
    }

    calendar-month::part(from) {
      border-radius: var(--mz-r-pill) 0 0 var(--mz-r-pill);
    }

    calendar-month::part(to) {
      border-radius: 0 var(--mz-r-pill) var(--mz-r-pill) 0;
    }
  `,
})
export class CalendarGridComponent {
  /** Number of the first weekday: 1 for Monday, 7 for Sunday. */
  readonly firstWeekday = input(7);
  readonly min = input.required<Date>();
  readonly max = input<Date | null>(null);
  /** Day whose month shows first. */
  readonly start = input.required<Date>();
  readonly refuses = input<(day: Date) => boolean>(() => false);
  /** Look of a day, "YYYY-MM-DD": "from", "to", "between", or none. */
  readonly looks = input<(day: string) => string>(() => '');
  readonly picked = output<Date>();

  protected readonly minDay = computed(() => localDay(this.min()));
  protected readonly maxDay = computed(() => {
    const max = this.max();
    return max ? localDay(max) : '';
  });
  protected readonly startDay = computed(() => localDay(this.start()));
  protected readonly isRefused = computed(() => {
    const refuses = this.refuses();
    return (date: Date) => refuses(parseLocal(dayOf(date)));
  });
  protected readonly parts = computed(() => {
    const looks = this.looks();
    return (date: Date) => looks(dayOf(date));
  });

  protected tap(day: string): void {
    this.picked.emit(parseLocal(day));
  }
}
