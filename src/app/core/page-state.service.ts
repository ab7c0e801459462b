import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Navigation state of the store's error page: the page that back opens. Without it, this is `getPreviusPage()`. */
export interface StoreErrorState {
  back?: string;
}

/** Lets the footer start a top-up, and remembers the page from which the customer has opened a flow. */
@Injectable({ providedIn: 'root' })
export class PageStateService {
  /** True when the customer has tapped the footer's top-up button: the home's card then starts the top-up. */
  readonly isDeeplinkRecharge$ = new BehaviorSubject(false);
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
