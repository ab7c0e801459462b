import { inject, Injectable } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, Router } from '@angular/router';
import {
  defer,
  EMPTY,
  filter,
  finalize,
  first,
  merge,
  Observable,
  Subject,
  switchMap,
  takeUntil,
  timer,
} from 'rxjs';
import { Phone } from '../platform/phone';
import { MainRoutes } from './constants/main-routes';
import { SessionEvents } from './session/session-events';
import {
  ExternalSpinnerProperties,
  ExternalSpinnerService,
} from './spinner/external-spinner.service';
import { StorageService } from './storage/storage.service';

/** Stands while an order is on its way: where a start finds it, the phone has ended the app meanwhile. */
const ORDERING = 'isOrdering';

/**
 * What a customer sends covers the whole page until it has ended. First there is to read what has come of it:
 * a link from outside that comes before waits until the customer goes on from there.
 */
@Injectable({ providedIn: 'root' })
export class SendingService {
  private readonly router = inject(Router);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly storage = inject(StorageService);
  private readonly ended$ = inject(SessionEvents).ended$;
  private isCovered = false;
  /** What covers the page is an order. */
  private isOrdering = false;
  /** From an order's beginning until its end could be read. */
  private isEndUnread = false;
  /** Something has gone out since links began to wait. */
  private hasSent = false;
  /** How many wait for their release; what covers the page is one of them. */
  private holds = 0;
  private readonly released = new Subject<void>();
  /** Emits once what shows can have been read: it has stood for a second on a phone in use. */
  readonly read$ = inject(Phone).isAwake.pipe(switchMap((is) => (is ? timer(1000) : EMPTY)));
  /** When to look again whether something waits for what is sent: the page has changed, or nothing holds it. */
  readonly moved$ = merge(
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)),
    this.released,
  );

  constructor() {
    // an iPhone may load the same address again, where the button that has sent the order would stand once more
    if (this.storage.getData(ORDERING) !== null) history.replaceState(null, '', '/');
    this.moved$
      .pipe(
        switchMap(() => {
          // nothing leads on from there
          if (!this.holds && this.router.url === `/${MainRoutes.home}`) this.isEndUnread = false;
          return this.isEndUnread && !this.holds ? this.read$ : EMPTY;
        }),
      )
      .subscribe(() => (this.isEndUnread = false));
    this.ended$.subscribe(() => {
      this.isEndUnread = false;
      this.released.next();
    });
  }

  /**
   * Sends what is answered within seconds. A second tap, before the page is covered, sends nothing. It ends with the
   * session, and nothing of `work` begins before the page is covered. `isOrder` is false where the answer only begins
   * what runs for minutes, or prepares an order.
   */
  run<T>(
    work: () => Observable<T>,
    cover: Partial<ExternalSpinnerProperties> = {},
    { isOrder = true } = {},
  ): Observable<T> {
    return defer(() => {
      if (this.isCovered) return EMPTY;
      const release = this.hold();
      this.isCovered = true;
      this.isOrdering = isOrder;
      this.isEndUnread ||= isOrder;
      const uncover = this.spinner.cover(cover);
      return defer(work).pipe(
        takeUntil(this.ended$),
        finalize(() =>
          this.onceArrived(() => {
            this.isCovered = false;
            this.isOrdering = false;
            this.storage.removeData(ORDERING);
            uncover();
            release();
          }),
        ),
      );
    });
  }

  /** True until the end of what was sent shows. */
  get isSending(): boolean {
    return this.isCovered;
  }

  /** Something is sent, or nobody can have read yet how that has ended. */
  get isUnread(): boolean {
    return this.isCovered || this.isEndUnread;
  }

  /** Something goes out that changes or orders something. */
  note(isOrder: boolean): void {
    this.hasSent = true;
    if (isOrder && this.isOrdering) this.storage.setData(ORDERING, 'true');
  }

  /**
   * What was sent may have arrived, and nobody can have read yet what has come of it. A missing network is only
   * a late answer then.
   */
  get isOnItsWay(): boolean {
    return this.hasSent && this.holdsLinks;
  }

  /** Links have to wait. */
  get holdsLinks(): boolean {
    return this.isEndUnread || this.holds > 0;
  }

  /** Links wait until the function that it returns is called, though nothing covers the page. */
  hold(): () => void {
    if (!this.holdsLinks) this.hasSent = false; // of an earlier one
    this.holds++;
    return () => {
      this.holds--;
      this.released.next();
    };
  }

  /** The home; or, where the phone has ended the app during an order, what there is to read of that: once. */
  takeFirstPage(): string {
    if (this.storage.getData(ORDERING) === null) return MainRoutes.home;
    this.storage.removeData(ORDERING);
    this.isEndUnread = true;
    return MainRoutes.unknown_order;
  }

  /** What has ended may lead on: only then the next page shows. */
  onceArrived(action: () => void): void {
    if (!this.router.currentNavigation()) return action();
    const ends = [NavigationEnd, NavigationCancel, NavigationError];
    this.router.events
      .pipe(first((event) => ends.some((kind) => event instanceof kind)))
      .subscribe(action);
  }
}
