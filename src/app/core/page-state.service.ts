import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Which flow the page that shows was opened for. The card of that flow starts it when its flag rises. */
@Injectable({ providedIn: 'root' })
export class PageStateService {
  /** A change of plan. */
  readonly isDeeplinkCpl$ = new BehaviorSubject(false);
  /** A top-up; the footer asks for it, too. */
  readonly isDeeplinkRecharge$ = new BehaviorSubject(false);
  /** The page from which a flow was entered. */
  private previousPage = '';

  setPreviusPage(url: string): void {
    this.previousPage = url;
  }

  getPreviusPage(): string {
    return this.previousPage;
  }

  setIsDeeplinkState(flag: boolean): void {
    this.isDeeplinkCpl$.next(flag);
  }

  setIsDeeplinkRecharge(flag: boolean): void {
    this.isDeeplinkRecharge$.next(flag);
  }
}
