import { catchError, map, Observable, of, switchMap, tap } from 'rxjs';
import { isHandled } from '../core/api/handled-error';
import { recordReply } from '../core/api/record-reply';
import { isRefusal } from '../core/api/unanswered';
import { LmaReply } from './lma-back-end.service';
import { LmaOperation, Outcome, outcomeOfFailure, outcomeOfReply } from './outcomes';

/** Result of a call, also of a failed one. */
export interface Answer<T = unknown> {
  /**
   * Page or notice that shows next. Missing when the reply has an unknown status, or when an error page shows already.
   */
  outcome?: Outcome;
  hasFailed: boolean;
  body?: T | null;
  /** Body as the back end sent it, for the parts that go back unchanged. */
  raw?: T | null;
}

/** Throws when a plan has no name or no price: it must not be ordered. */
export function checkPlan(name: string | undefined, ...prices: readonly unknown[]): void {
  if (!name || !prices.every((price) => /\d/.test(String(price))))
    throw new Error('The plan has no name or no price.');
}

interface AnyReply {
  status?: unknown;
  identifierType?: unknown;
}

/** Reads the reply to a question. `check` throws when the body is not as expected. Every failure becomes an answer. */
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

/** Reads the reply to an order. Without a readable reply, the order may have been taken. */
export function answerOfOrder<T extends object>(
  operation: LmaOperation,
  reply$: LmaReply<T>,
): Observable<Answer<T>> {
  return read(operation, reply$).pipe(
    // a reply with an unknown status does not say whether the order was taken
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
