import { inject, Injectable } from '@angular/core';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { DateRange, RangeRules } from './suspension-range';

/** Asks the customer for the days of a suspension. */
@Injectable({ providedIn: 'root' })
export class SuspensionDatesService {
  private readonly modals = inject(ModalOpenerService);

  /** Opens the calendar; null when the customer has closed it. `held`: the range that the form has already. */
  async ask(held: DateRange | null, rules: RangeRules): Promise<DateRange | null> {
    const { SuspensionCalendarComponent } = await import('./suspension-calendar.component');
    const modal = await this.modals.open('Fechas de la suspensión', SuspensionCalendarComponent, {
      held,
      rules,
    });
    const { data } = await modal.onDidDismiss<{ range: DateRange }>();
    return data?.range ?? null;
  }
}
