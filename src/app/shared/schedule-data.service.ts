import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Whether the bill that shows can be paid by a schedule: headers then offer the calendar. */
@Injectable({ providedIn: 'root' })
export class ScheduleDataService {
  private readonly showCalendar = new BehaviorSubject(false);
  readonly showCalendar$ = this.showCalendar.asObservable();

  setShowCalendarValue(isOffered: boolean): void {
    this.showCalendar.next(isOffered);
  }
}
