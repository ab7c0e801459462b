import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { todayInLima } from '../../core/dates';
import { CalendarGridComponent } from './calendar-grid.component';
import { CalendarSheetComponent } from './calendar-sheet.component';
import {
  addDays,
  canChoose,
  DateRange,
  judge,
  monthName,
  OpenRange,
  partOf,
  RangeRules,
  startRange,
  tapped,
} from './suspension-range';

/** Asks for the days of a suspension. It closes with the range that it shows, or with nothing. */
@Component({
  selector: 'app-suspension-calendar',
  imports: [CalendarGridComponent, CalendarSheetComponent],
  template: `
    <app-calendar-sheet
      [heading]="rules().isStartFixed ? 'Selecciona la fecha fin' : 'Selecciona tus fechas'"
      [days]="[
        ['Inicio', label(range().from)],
        ['Fin', label(range().to)],
      ]"
      [isReady]="verdict().isValid"
      (confirmed)="confirm()"
    >
      <app-calendar-grid
        [min]="first"
        [start]="shown()"
        [refuses]="refuses()"
        [looks]="looks()"
        (picked)="tap($event)"
      />
      <p aria-live="polite" [attr.data-tone]="verdict().isValid ? null : 'late'">
        <b>{{ verdict().count }}</b>
        @if (verdict().note) {
          <br />{{ verdict().note }}
        }
      </p>
    </app-calendar-sheet>
  `,
  styles: `
    p {
      min-height: 3rem;
      text-align: center;
    }

    p[data-tone='late'] {
      color: var(--mz-late);
    }
  `,
  host: { class: 'mz-plain' },
})
export class SuspensionCalendarComponent {
  readonly rules = input.required<RangeRules>();
  /** Range that the form has already. */
  readonly held = input<DateRange | null>(null);

  private readonly modals = inject(ModalController);
  private readonly today = todayInLima();
  protected readonly first = addDays(this.today, 1);
  protected readonly range = linkedSignal<OpenRange>(() =>
    startRange(this.held(), this.today, this.rules()),
  );
  /** Day whose month shows first: the end if the start is fixed, otherwise the start. */
  protected readonly shown = computed(() => {
    const { from, to } = startRange(this.held(), this.today, this.rules());
    return this.rules().isStartFixed ? to : from;
  });
  protected readonly verdict = computed(() => judge(this.range(), this.today, this.rules()));
  protected readonly refuses = computed(() => {
    const rules = this.rules();
    return (day: Date) => !canChoose(day, this.today, rules);
  });
  protected readonly looks = computed(() => {
    const range = this.range();
    return (day: string) => partOf(day, range);
  });

  /** Day in words: "5 Ene". */
  protected label(day: Date | null): string {
    if (!day) return '';
    const month = monthName(day);
    return `${day.getDate()} ${month[0].toUpperCase()}${month.slice(1)}`;
  }

  protected tap(day: Date): void {
    this.range.update((range) => tapped(range, day, this.rules()));
  }

  protected confirm(): void {
    void this.modals.dismiss({ range: this.range() });
  }
}
