import {
  HttpErrorResponse,
  HttpEvent,
  HttpInterceptorFn,
  HttpResponse,
} from '@angular/common/http';
import { inject } from '@angular/core';
import { Router } from '@angular/router';
import {
  catchError,
  defer,
  filter,
  merge,
  Observable,
  race,
  switchMap,
  take,
  takeUntil,
  takeWhile,
  throwError,
  timer,
} from 'rxjs';
import { NetworkStatus } from '../../platform/network';
import { MainRoutes } from '../constants/main-routes';
import { SendingService } from '../sending.service';
import { SessionEvents } from '../session/session-events';
import { HandledError } from './handled-error';
import { PURPOSE } from './purpose';

/** Milliseconds that a request waits for the network to come back. */
const RECONNECT_TIME = 20_000;

/**
 * Decides what happens to a request without a network. Usually it fails, and the page about the missing network opens.
 * While something that was sent is on its way, no page may say "try again": then the request waits for the network, and
 * fails after 20 seconds as if no answer had come.
 */
export const networkInterceptor: HttpInterceptorFn = (request, next) => {
  const network = inject(NetworkStatus);
  const sending = inject(SendingService);
  const router = inject(Router);
  const { ended$ } = inject(SessionEvents);
  const purpose = request.context.get(PURPOSE);
  const unanswered = () => new HttpErrorResponse({ status: 0, url: request.url });
  const connected$ = network.connected$.pipe(
    filter(() => network.connected),
    take(1),
  );

  const withoutNetwork = () => {
    void router.navigateByUrl(MainRoutes.no_connection, { replaceUrl: true });
    return throwError(() => new HandledError('No network'));
  };

  const sent = (isRepeat = false): Observable<HttpEvent<unknown>> => {
    // a phone may take a minute to report that a request was cut off
    const cut$ = network.lost$.pipe(
      filter(() => purpose === 'poll' || (sending.mayHaveArrived && purpose !== 'tell')),
      switchMap(() => throwError(unanswered)),
    );
    return merge(next(request), cut$).pipe(
      takeWhile((event) => !(event instanceof HttpResponse), true),
      catchError((error: unknown) => {
        const isCut = (error as HttpErrorResponse).status === 0 && !network.connected;
        if (!isCut || purpose === 'tell' || purpose === 'poll') throw error;
        if (!sending.mayHaveArrived) return withoutNetwork();
        if (purpose !== 'ask' || isRepeat) throw error;
        return onceConnected(true);
      }),
    );
  };

  const onceConnected = (isRepeat = false) => {
    const missing$ = timer(RECONNECT_TIME).pipe(switchMap(() => throwError(unanswered)));
    return race(connected$, missing$).pipe(switchMap(() => sent(isRepeat)));
  };

  return defer(() => {
    if (network.connected) return sent();
    // sent as soon as there is a network, unless the session ends before
    if (purpose === 'tell')
      return connected$.pipe(
        takeUntil(ended$),
        switchMap(() => sent()),
      );
    return sending.mayHaveArrived ? onceConnected() : withoutNetwork();
  });
};
