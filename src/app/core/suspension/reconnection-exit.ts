import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { goHome } from '../go-home';
import { AuthLoginNative2BeService } from '../session/auth-login-native2be.service';
import { ReconnectionService } from './reconnection.service';

/** Where a reactivation leads at its end: home, or out of the session without a working line. */
export function reconnectionExit() {
  const accessFrom = toSignal(inject(ReconnectionService).accessFrom);
  const session = inject(AuthLoginNative2BeService);
  const home = goHome();
  const isSignOut = () => accessFrom() === 'login';
  return { isSignOut, leave: () => void (isSignOut() ? session.logout() : home()) };
}
