import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';
import { Phone } from '../../platform/phone';
import { MainRoutes } from '../constants/main-routes';
import { hasProduct } from '../products/has-product';
import { StorageService } from '../storage/storage.service';
import { AuthLoginNative2BeService } from './auth-login-native2be.service';

/** Opens what `isAllowed`; otherwise the start-up page, which asks to sign in. */
const guard =
  (
    isAllowed: (session: AuthLoginNative2BeService, storage: StorageService) => Promise<boolean>,
  ): CanActivateFn =>
  async () => {
    const session = inject(AuthLoginNative2BeService);
    const storage = inject(StorageService);
    const start = inject(Router).parseUrl(MainRoutes.main);
    await inject(Phone).ready();
    return (await isAllowed(session, storage)) || new RedirectCommand(start, { replaceUrl: true });
  };

const hasSession = async (session: AuthLoginNative2BeService) =>
  (await session.getRefreshToken()) !== null;

/**
 * Signed-in areas need a valid access token and a product to work on; whoever was away for a while gets a
 * new token on the way.
 */
export const sessionGuard = guard(async (session, storage) => {
  if (!hasProduct(storage)) return false;
  if (await session.isAuthenticated()) return true;
  if (await hasSession(session)) await session.refreshSession();
  return session.isAuthenticated();
});

/** Whoever is signed in may sign out, with an old token too. */
export const signedInGuard = guard(hasSession);
