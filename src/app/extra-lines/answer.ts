import { catchError, map, Observable, of, switchMap, tap } from 'rxjs';
import { isHandled } from '../core/api/handled-error';
import { recordReply } from '../core/api/record-reply';
import { isRefusal } from '../core/api/unanswered';
import { LmaReply } from './lma-back-end.service';
import { LmaOperation, Outcome, outcomeOfFailure, outcomeOfReply } from './outcomes';

/** Result of a call, which never fails. */
export interface Answer<T = unknown> {
  /**
   * Page or notice that it leads to; missing when it says nothing, or when the customer sees a page for it
   * already.
   */
  outcome?: Outcome;
  hasFailed: boolean;
  body?: T | null;
  /** Body as it came, for what goes back unchanged. */
  raw?: T | null;
}

/** Throws at a plan without its name or a price: nobody orders that. */
export function checkPlan(name: string | undefined, ...prices: readonly unknown[]): void {
  if (!name || !prices.every((price) => /\d/.test(String(price))))
    throw new Error('The plan has no name or no price.');
}

interface AnyReply {
  status?: unknown;
  identifierType?: unknown;
}

/** Calls, and turns a failure into an answer, too. `check` throws at a body of another kind. */
export function answerOf<T extends object>(
  operation: LmaOperation,
  reply$: LmaReply<T>,
  check?: (body: T | null) => unknown,
): Observable<Answer<T>> {
  return read(operation, reply$).pipe(
    tap(({ body = null }) => check?.(body)),
    catchError((error: unknown) => of(failed(error, outcomeOfFailure(operation, error)))),
  );
}

/** Calls for an order: without an answer that can be read, it may have been taken. */
export function answerOfOrder<T extends object>(
  operation: LmaOperation,
  reply$: LmaReply<T>,
): Observable<Answer<T>> {
  return read(operation, reply$).pipe(
    // a reply that says nothing leaves that open as well
    map((answer) =>
      answer.outcome ? answer : { ...answer, hasFailed: true, outcome: 'unanswered' as const },
    ),
    catchError((error: unknown) => {
      return of(
        failed(error, isRefusal(error) ? outcomeOfFailure(operation, error) : 'unanswered'),
      );
    }),
  );
}

const failed = (error: unknown, outcome: Outcome) => ({
  hasFailed: true,
  outcome: isHandled(error) ? undefined : outcome,
});

function read<T extends object>(
  operation: LmaOperation,
  reply$: LmaReply<T>,
): Observable<Answer<T>> {
  return reply$.pipe(
    switchMap(({ body: raw }) =>
      of(raw).pipe(
        recordReply(),
        map((body) => {
          const { identifierType, status = identifierType } = (body ?? {}) as AnyReply;
          return { hasFailed: false, outcome: outcomeOfReply(operation, status), body, raw };
        }),
      ),
    ),
  );
}
