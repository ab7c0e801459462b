import { inject } from '@angular/core';
import { catchError, EMPTY, finalize, of, takeUntil } from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { pageLeft } from '../../../core/in-view';
import { coverBelowHeader } from '../../../core/spinner/below-header';
import { ZunfoStepEvent } from '../step-events';
import { StreamingOffer } from '../streaming-offer';
import { AccountCheckService } from './account-check.service';

/**
 * Finds out before a registration whether an older account has to be deleted first. After an unclear answer the flow
 * does not go on.
 */
export function accountQueryStep(): (
  offer: StreamingOffer,
  follow: (event: ZunfoStepEvent) => void,
  tellTime: (milliseconds: number) => void,
) => void {
  const accounts = inject(AccountCheckService);
  const cover = coverBelowHeader();
  const left = pageLeft();
  let isRunning = false;
  return (offer, follow, tellTime) => {
    if (isRunning) return;
    isRunning = true;
    const start = performance.now();
    const tell = () => tellTime(Math.round(performance.now() - start));
    cover(accounts.beforeRegistration(offer, tell), { text: 'Estamos cargando tu información' })
      .pipe(
        catchError((error: unknown) => {
          if (isHandled(error)) return EMPTY;
          tell();
          return of('failed' as const);
        }),
        takeUntil(left),
        finalize(() => (isRunning = false)),
      )
      .subscribe((event) => {
        if (event) follow(event);
      });
  };
}
