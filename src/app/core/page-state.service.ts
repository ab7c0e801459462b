import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Which flow the page that shows was opened for. The card of that flow starts it when its flag rises. */
@Injectable({ providedIn: 'root' })
export class PageStateService {
  /** A change of plan. */
  readonly isDeeplinkCpl$ = new BehaviorSubject(false);
  /** A top-up; the footer asks for it, too. */
  readonly isDeeplinkRecharge$ = new BehaviorSubject(false);
  /** The payment of a bill. */
  readonly isDeeplinkPayAmount$ = new BehaviorSubject(false);

  setIsDeeplinkState(flag: boolean): void {
    this.isDeeplinkCpl$.next(flag);
  }

  setIsDeeplinkRecharge(flag: boolean): void {
    this.isDeeplinkRecharge$.next(flag);
  }

  setIsDeeplinkPayAmount(flag: boolean): void {
    this.isDeeplinkPayAmount$.next(flag);
  }
}
