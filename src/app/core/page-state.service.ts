import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Navigation state of the store's error page: where back leads, if not to the page from which the flow was entered. */
export interface StoreErrorState {
  back?: string;
}

/** Lets the footer start a top-up, and remembers from which page a flow was entered. */
@Injectable({ providedIn: 'root' })
export class PageStateService {
  /** True when the footer asks for a top-up, which the home's card starts. */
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
