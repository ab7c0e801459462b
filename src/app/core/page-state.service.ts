import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Which flow the page that shows was opened for. The card of that flow starts it when its flag rises. */
@Injectable({ providedIn: 'root' })
export class PageStateService {
  /** A top-up, which the footer asks for. */
  readonly isDeeplinkRecharge$ = new BehaviorSubject(false);
  /** The page from which a flow was entered. */
  private previousPage = '';

  setPreviusPage(url: string): void {
    this.previousPage = url;
  }

  getPreviusPage(): string {
    return this.previousPage;
  }

  setIsDeeplinkRecharge(flag: boolean): void {
    this.isDeeplinkRecharge$.next(flag);
  }
}
