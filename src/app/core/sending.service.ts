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

/**
 * Storage key that exists while an order is sent. If a start finds it, the phone has ended the app during the order.
 */
const ORDERING = 'isOrdering';

/**
 * Covers the whole page while the app sends an order or a request. Links from outside that come meanwhile wait until
 * the customer could read the result.
 */
@Injectable({ providedIn: 'root' })
export class SendingService {
  private readonly router = inject(Router);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly storage = inject(StorageService);
  private readonly ended$ = inject(SessionEvents).ended$;
  /** True while something is sent, until the page with the result shows. */
  isSending = false;
  /** True while an order is sent. */
  private isOrdering = false;
  /** True from the beginning of an order until the customer could read the result. */
  private isEndUnread = false;
  /** True when something was sent since links began to wait. */
  private hasSent = false;
  /** Number of calls of `hold` that are not released yet. `run` calls it, too. */
  private holds = 0;
  private readonly released = new Subject<void>();
  /** Emits after a second in which the app was in front: the customer could read the page. */
  readonly read$ = inject(Phone).isAwake.pipe(switchMap((is) => (is ? timer(1000) : EMPTY)));
  /**
   * Emits when a waiting link or start should check again whether it may go on: after each new page and each release.
   */
  readonly moved$ = merge(
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)),
    this.released,
  );

  constructor() {
    // an iPhone may reload the page with the button that has sent the order: open the start-up page instead
    if (this.storage.getData(ORDERING) !== null) history.replaceState(null, '', '/');
    this.moved$
      .pipe(
        switchMap(() => {
          // the customer has gone to the home, so the page with the result was read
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
   * Covers the page, and runs `work` until it ends or the session ends. Use it for work that takes seconds. Another
   * call meanwhile, such as from a second tap, does nothing. `isOrder` is false for work that only prepares an order,
   * or that starts something that runs for minutes.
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
   * True while something is sent, and until the customer could read the result of an order. Meanwhile the app does not
   * start again, even after a long sleep.
   */
  get isEndAwaited(): boolean {
    return this.isSending || this.isEndUnread;
  }

  /** Call it for each request that changes or orders something. */
  note(isOrder: boolean): void {
    this.hasSent = true;
    if (isOrder && this.isOrdering) this.storage.setData(ORDERING, 'true');
  }

  /**
   * True when something that was sent may have arrived, but the customer could not read the result yet. If there is no
   * network, requests then wait for it, and the page about the missing network does not open.
   */
  get mayHaveArrived(): boolean {
    return this.hasSent && this.linksWait;
  }

  /** True while links from outside have to wait: for the result of an order, or for a caller of `hold`. */
  get linksWait(): boolean {
    return this.isEndUnread || this.holds > 0;
  }

  /** Lets links wait until the returned function is called, without covering the page. */
  hold(): () => void {
    if (!this.linksWait) this.hasSent = false; // the value was about an earlier order or request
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
    this.waitForReader();
    return MainRoutes.unknown_order;
  }

  /** Lets links wait until the customer could read the page that opens next. */
  waitForReader(): void {
    this.isEndUnread = true;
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
