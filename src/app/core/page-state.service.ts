import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** What an error page of the store may be opened with: where back leads, if not to where the flow was entered. */
export interface StoreErrorState {
  back?: string;
}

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
