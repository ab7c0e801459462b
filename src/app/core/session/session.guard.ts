import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';
import { defer, from, map, Observable, of, switchMap } from 'rxjs';
import { Phone } from '../../platform/phone';
import { MainRoutes } from '../constants/main-routes';
import { hasProduct } from '../products/has-product';
import { SendingService } from '../sending.service';
import { coverBelowHeader } from '../spinner/below-header';
import { ExternalSpinnerService, SEE_THROUGH } from '../spinner/external-spinner.service';
import { StorageService } from '../storage/storage.service';
import { AuthLoginNative2BeService } from './auth-login-native2be.service';

/** Lets a page open if `isAllowed`. If not, the start-up page opens, which leads to the sign-in. */
function guard(isAllowed: () => Observable<boolean> | Promise<boolean>): ReturnType<CanActivateFn> {
  const start = inject(Router).parseUrl(MainRoutes.main);
  return from(inject(Phone).ready()).pipe(
    switchMap(isAllowed),
    map((is) => is || new RedirectCommand(start, { replaceUrl: true })),
  );
}

/**
 * Guards signed-in pages, which need a valid access token and a product to work on. An expired token is renewed first.
 * Meanwhile the former page still shows, and the customer can leave it.
 */
export const sessionGuard: CanActivateFn = () => {
  const session = inject(AuthLoginNative2BeService);
  const storage = inject(StorageService);
  const sending = inject(SendingService);
  const spinner = inject(ExternalSpinnerService);
  const cover = coverBelowHeader({
    hasFooter: !!document.querySelector('app-intranet:not(.away)'),
  });
  const renewed$ = defer(() => {
    if (sending.mayHaveArrived) return of(true); // the page that says how an order has ended needs no token
    const outcome$ = defer(() => session.refreshSession());
    const isCovered = spinner.isSpinnerShowing();
    return (isCovered ? outcome$ : cover(outcome$, { opacity: SEE_THROUGH })).pipe(
      switchMap(() => session.isAuthenticated()),
    );
  });
  const canRenew = async () =>
    !(await session.isAuthenticated()) && (await session.getRefreshToken()) !== null;
  return guard(() =>
    hasProduct(storage)
      ? from(canRenew()).pipe(switchMap((can) => (can ? renewed$ : session.isAuthenticated())))
      : of(false),
  );
};

/** Guards the profile page. Signing out there needs a session, but no valid token. */
export const signedInGuard: CanActivateFn = () => {
  const session = inject(AuthLoginNative2BeService);
  return guard(async () => (await session.getRefreshToken()) !== null);
};
