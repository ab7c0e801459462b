import { Component, inject, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { localDay, todayInLima } from '../../core/dates';
import { CalendarGridComponent } from './calendar-grid.component';
import { CalendarSheetComponent } from './calendar-sheet.component';
import { addDays, CANCELLATION_DAYS, monthName } from './suspension-range';

/** Asks for the day of a cancellation. It closes with that day, or with nothing. */
@Component({
  selector: 'app-calendario-modal-baja-programada',
  imports: [CalendarGridComponent, CalendarSheetComponent],
  template: `
    <app-calendar-sheet
      [days]="[
        ['Fecha actual', label(today)],
        ['Fecha seleccionada', label(day())],
      ]"
      [isReady]="!!day()"
      (confirmed)="confirm()"
    >
      <app-calendar-grid
        [firstWeekday]="1"
        [min]="first"
        [max]="last"
        [start]="first"
        [looks]="looks"
        (picked)="day.set($event)"
      />
    </app-calendar-sheet>
  `,
  host: { class: 'mz-plain' },
})
export class CancellationDayComponent {
  private readonly modals = inject(ModalController);

  protected readonly today = todayInLima();
  protected readonly first = addDays(this.today, CANCELLATION_DAYS.first);
  protected readonly last = addDays(this.today, CANCELLATION_DAYS.last);
  protected readonly day = signal<Date | null>(null);
  protected readonly looks = (day: string) =>
    this.day() && localDay(this.day()!) === day ? 'from to' : '';

  /** Day in words: "5 ene 2025". */
  protected label(day: Date | null): string {
    return day ? `${day.getDate()} ${monthName(day)} ${day.getFullYear()}` : '';
  }

  protected confirm(): void {
    void this.modals.dismiss(this.day());
  }
}
