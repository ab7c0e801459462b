import { HttpErrorResponse } from '@angular/common/http';
import {
  catchError,
  defer,
  map,
  MonoTypeOperatorFunction,
  Observable,
  of,
  OperatorFunction,
  retry,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import { isHandled } from './handled-error';
import { isRefusal } from './unanswered';

const PAUSE = 3000;
const PATIENCE = 30_000;
/** Milliseconds that each search may take at least: without a network it first waits up to 20 seconds for one. */
const LEAST_TIME = 25_000;

const unanswered = () => new HttpErrorResponse({ status: 0, statusText: 'Timeout' });

/** How to go on when the answer to a request is lost. */
export interface LostRequest<T> {
  /** Looks for the result of the request; undefined while there is none. Null when no back end can be asked for it. */
  find: ((error: unknown) => Observable<T | undefined>) | null;
  /** Result when nothing was found; `isMissing` is false when the search has failed, too. */
  lost: (isMissing: boolean, error: unknown) => T;
  /** Milliseconds between two searches. */
  pause?: number;
}

/**
 * For requests that change or order something. A refusal fails at once. Without an answer, or with an empty one
 * (undefined), the back end may have taken the request: then `find` looks for the result.
 */
export const orFound =
  <T>({ find, lost, pause }: LostRequest<T>): OperatorFunction<T | undefined, T> =>
  (answer$) =>
    answer$.pipe(
      map((answer) => {
        if (answer === undefined) throw new Error('The reply says nothing.');
        return answer;
      }),
      catchError((error: unknown) => {
        if (isRefusal(error) || isHandled(error)) return throwError(() => error);
        if (!find) return of(lost(false, error));
        return defer(() => find(error)).pipe(
          untilFound(pause),
          map((found) => ({ found, isMissing: true })),
          catchError((other: unknown) => {
            if (isHandled(other)) throw other;
            return of({ found: undefined, isMissing: false });
          }),
          map(({ found, isMissing }) => found ?? lost(isMissing, error)),
        );
      }),
    );

/**
 * Repeats a search that finds nothing or fails, every few seconds for half a minute: the gateway may give up before the
 * operator has done the work. When the app was asleep meanwhile, it searches once more. If nothing was found, the last
 * search decides: its result is undefined, or its error.
 */
export const untilFound =
  <T>(pause = PAUSE): MonoTypeOperatorFunction<T | undefined> =>
  (found$) =>
    defer(() => {
      const end = Date.now() + PATIENCE;
      const missing = new Error('Nothing is found yet.');
      let askedAt = 0;
      return defer(() => {
        askedAt = Date.now();
        // a phone with a network may still get no answer
        const first = Math.max(end - askedAt, LEAST_TIME);
        return found$.pipe(timeout({ first, with: () => throwError(unanswered) }));
      }).pipe(
        map((found) => {
          if (found === undefined) throw missing;
          return found;
        }),
        retry({
          delay: (error: unknown) =>
            isHandled(error) || askedAt >= end ? throwError(() => error) : timer(pause),
        }),
        catchError((error: unknown) =>
          error === missing ? of(undefined) : throwError(() => error),
        ),
      );
    });

/**
 * Looks once for something that was sent minutes ago and got no answer; null when it has not arrived. Only a search
 * that fails is repeated.
 */
export const foundSince = <T>(found$: Observable<T | undefined>) =>
  found$.pipe(
    map((found) => found ?? null),
    untilFound(),
  );
