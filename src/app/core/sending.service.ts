import { inject, Injectable } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, Router } from '@angular/router';
import { BehaviorSubject, defer, EMPTY, finalize, first, Observable, takeUntil } from 'rxjs';
import { MainRoutes } from './constants/main-routes';
import { SessionEvents } from './session/session-events';
import {
  ExternalSpinnerProperties,
  ExternalSpinnerService,
} from './spinner/external-spinner.service';

/**
 * What a customer sends covers the whole page until it has ended. From the tap on, until the home shows
 * again, a link from outside waits: first there is to read what has come of it.
 */
@Injectable({ providedIn: 'root' })
export class SendingService {
  private readonly router = inject(Router);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly ended$ = inject(SessionEvents).ended$;
  private isCovered = false;
  private isUnread = false;
  private holds = 0;
  /** Whether links have to wait. */
  readonly holdsLinks = new BehaviorSubject(false);

  constructor() {
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd) this.settle();
    });
    this.ended$.subscribe(() => {
      this.isUnread = false;
      this.settle();
    });
  }

  /**
   * For what is answered within seconds. A second tap, before the page is covered, sends nothing. It ends
   * with the session. `isBeginning`: the answer only begins what then runs for minutes.
   */
  run<T>(
    work$: Observable<T>,
    cover: Partial<ExternalSpinnerProperties> = {},
    { isBeginning = false } = {},
  ): Observable<T> {
    return defer(() => {
      if (this.isCovered) return EMPTY;
      this.isCovered = true;
      this.isUnread ||= !isBeginning;
      const uncover = this.spinner.cover(cover);
      const release = this.hold();
      return work$.pipe(
        takeUntil(this.ended$),
        finalize(() =>
          this.onceArrived(() => {
            this.isCovered = false;
            uncover();
            release();
          }),
        ),
      );
    });
  }

  /** Until its end shows. */
  get isSending(): boolean {
    return this.isCovered;
  }

  /** Links wait until the function that it returns is called, though nothing covers the page. */
  hold(): () => void {
    this.holds++;
    this.settle();
    return () => {
      this.holds--;
      this.settle();
    };
  }

  /** The end leads on: until then the page that has sent must not be tapped again. */
  private onceArrived(action: () => void): void {
    if (!this.router.currentNavigation()) return action();
    const ends = [NavigationEnd, NavigationCancel, NavigationError];
    this.router.events
      .pipe(first((event) => ends.some((kind) => event instanceof kind)))
      .subscribe(action);
  }

  private settle(): void {
    if (!this.holds && this.router.url === `/${MainRoutes.home}`) this.isUnread = false;
    this.holdsLinks.next(this.holds > 0 || this.isUnread);
  }
}
