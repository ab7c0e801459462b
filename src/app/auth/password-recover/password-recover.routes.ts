import { acceptedGuard, recordGuard, resumeStep } from '../recovery/recovery.guards';
import { recoveryRoutes } from '../recovery/recovery.routes';

/** Pages that set a new password, for customers who have forgotten theirs. */
export default recoveryRoutes('password', [
  {
    path: 'flow',
    canActivate: [recordGuard(), resumeStep],
    loadComponent: () => import('./password-recover.page').then((m) => m.PasswordRecoverPage),
  },
  {
    path: 'flow/step-3',
    canActivate: [acceptedGuard],
    loadComponent: () => import('./new-password.page').then((m) => m.NewPasswordPage),
  },
  {
    path: 'flow/step-4',
    canActivate: [acceptedGuard, recordGuard('currentPassword')],
    loadComponent: () => import('./repeat-password.page').then((m) => m.RepeatPasswordPage),
  },
  {
    path: 'stopper-no-migrados',
    canActivate: [recordGuard()],
    loadComponent: () => import('./not-migrated.page').then((m) => m.NotMigratedPage),
  },
]);
