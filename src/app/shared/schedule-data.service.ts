import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Knows whether the payment of the bills in view can be scheduled: headers then show the calendar. */
@Injectable({ providedIn: 'root' })
export class ScheduleDataService {
  private readonly showCalendar = new BehaviorSubject(false);
  readonly showCalendar$ = this.showCalendar.asObservable();

  setShowCalendarValue(isOffered: boolean): void {
    this.showCalendar.next(isOffered);
  }
}
