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

/** Key that is stored while an order is on its way. A start that finds it knows that the phone has ended the app. */
const ORDERING = 'isOrdering';

/**
 * Covers the whole page while something is sent. Links from outside that come meanwhile wait until the customer could
 * read how it has ended.
 */
@Injectable({ providedIn: 'root' })
export class SendingService {
  private readonly router = inject(Router);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly storage = inject(StorageService);
  private readonly ended$ = inject(SessionEvents).ended$;
  /** True while something is sent, until the page about its end shows. */
  isSending = false;
  /** True while an order is sent. */
  private isOrdering = false;
  /** True from an order's beginning until the customer could read its end. */
  private isEndUnread = false;
  /** True when something was sent since links began to wait. */
  private hasSent = false;
  /** Calls of `hold` that were not released yet. `run` makes one, too. */
  private holds = 0;
  private readonly released = new Subject<void>();
  /** Emits when the customer could read the page: it has shown for a second while the app was in front. */
  readonly read$ = inject(Phone).isAwake.pipe(switchMap((is) => (is ? timer(1000) : EMPTY)));
  /**
   * Emits when a waiting link or start should check again whether it may go on: after each new page and each release.
   */
  readonly moved$ = merge(
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)),
    this.released,
  );

  constructor() {
    // an iPhone may reload the page of the order, with the button that has sent it: the app begins at the start instead
    if (this.storage.getData(ORDERING) !== null) history.replaceState(null, '', '/');
    this.moved$
      .pipe(
        switchMap(() => {
          // a customer who is at the home has left the page about the end of the order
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
   * Covers the page, then runs `work`, which is answered within seconds and ends with the session. A second call
   * meanwhile, as from a second tap, does nothing. `isOrder` is false where the answer only prepares an order, or
   * begins something that runs for minutes.
   */
  run<T>(
    work: () => Observable<T>,
    cover: Partial<ExternalSpinnerProperties> = {},
    { isOrder = true } = {},
  ): Observable<T> {
    return defer(() => {
      if (this.isSending) return EMPTY;
      const release = this.hold();
      this.isSending = true;
      this.isOrdering = isOrder;
      this.isEndUnread ||= isOrder;
      const uncover = this.spinner.cover(cover);
      return defer(work).pipe(
        takeUntil(this.ended$),
        finalize(() =>
          this.onceArrived(() => {
            this.isSending = false;
            this.isOrdering = false;
            this.storage.removeData(ORDERING);
            uncover();
            release();
          }),
        ),
      );
    });
  }

  /**
   * True while something is sent, and until the customer could read how an order has ended. Meanwhile the app does not
   * start anew.
   */
  get isEndAwaited(): boolean {
    return this.isSending || this.isEndUnread;
  }

  /** Notes a request that changes or orders something. */
  note(isOrder: boolean): void {
    this.hasSent = true;
    if (isOrder && this.isOrdering) this.storage.setData(ORDERING, 'true');
  }

  /**
   * Something that was sent may have arrived, and the customer could not read yet how it has ended. Without a network,
   * requests then wait for one, and the page about the missing network stays closed.
   */
  get mayHaveArrived(): boolean {
    return this.hasSent && this.linksWait;
  }

  /** Links from outside have to wait: for the end of an order, or for a caller of `hold`. */
  get linksWait(): boolean {
    return this.isEndUnread || this.holds > 0;
  }

  /** Lets links wait until the returned function is called, without covering the page. */
  hold(): () => void {
    if (!this.linksWait) this.hasSent = false; // this was about an earlier order or request
    this.holds++;
    return () => {
      this.holds--;
      this.released.next();
    };
  }

  /**
   * Page that the start opens: the home. If the phone has ended the app during an order, the next start opens the page
   * that says that the order may have been taken.
   */
  takeFirstPage(): string {
    if (this.storage.getData(ORDERING) === null) return MainRoutes.home;
    this.storage.removeData(ORDERING);
    this.isEndUnread = true;
    return MainRoutes.unknown_order;
  }

  /** Runs `action` once no navigation is under way: work that has just ended may have opened the next page. */
  onceArrived(action: () => void): void {
    if (!this.router.currentNavigation()) return action();
    const ends = [NavigationEnd, NavigationCancel, NavigationError];
    this.router.events
      .pipe(first((event) => ends.some((kind) => event instanceof kind)))
      .subscribe(action);
  }
}
