import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';
import { Phone } from '../../platform/phone';
import { MainRoutes } from '../constants/main-routes';
import { AuthLoginNative2BeService } from './auth-login-native2be.service';

/** Signed-in areas need a valid access token. Without one the start-up page refreshes it, or asks to sign in. */
export const sessionGuard: CanActivateFn = async () => {
  const session = inject(AuthLoginNative2BeService);
  const start = inject(Router).parseUrl(MainRoutes.main);
  await inject(Phone).ready();
  return (await session.isAuthenticated()) || new RedirectCommand(start, { replaceUrl: true });
};
