import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { goHome } from '../go-home';
import { AuthLoginNative2BeService } from '../session/auth-login-native2be.service';
import { ReconnectionService } from './reconnection.service';

/**
 * Returns the step after a reactivation: the home, or the end of the session for a customer whose only line has never
 * worked in this app.
 */
export function reconnectionExit() {
  const accessFrom = toSignal(inject(ReconnectionService).accessFrom);
  const session = inject(AuthLoginNative2BeService);
  const home = goHome();
  const isSignOut = () => accessFrom() === 'login';
  return { isSignOut, leave: () => void (isSignOut() ? session.logout() : home()) };
}
