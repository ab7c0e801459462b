import { Routes } from '@angular/router';
import { resultPage } from '../../shared/result/result-route';
import { RecoverHttpService } from './recover-http.service';
import { RECOVERIES, RECOVERY } from './recoveries';
import { captchaFirst, recordGuard } from './recovery.guards';
import { RecoveryService } from './recovery.service';

/** Pages of one recovery: those that both recoveries have, and `ownPages`. */
export function recoveryRoutes(kind: keyof typeof RECOVERIES, ownPages: Routes): Routes {
  const recovery = RECOVERIES[kind];
  const path = (page: keyof typeof recovery.pages) =>
    recovery.pages[page].replace(`${recovery.flow}/`, '');
  return [
    {
      path: '',
      providers: [RecoverHttpService, RecoveryService, { provide: RECOVERY, useValue: recovery }],
      children: [
        {
          path: path('destinations'),
          canActivate: [recordGuard('listOptions'), captchaFirst],
          loadComponent: () =>
            import('./recover-destinations.page').then((m) => m.RecoverDestinationsPage),
        },
        {
          path: path('code'),
          canActivate: [recordGuard('infoUser'), captchaFirst],
          loadComponent: () => import('./recover-code.page').then((m) => m.RecoverCodePage),
        },
        {
          path: path('captcha'),
          canActivate: [recordGuard()],
          loadComponent: () => import('./recover-captcha.page').then((m) => m.RecoverCaptchaPage),
        },
        {
          path: path('blocked'),
          canActivate: [recordGuard()],
          loadComponent: () => import('./recover-blocked.page').then((m) => m.RecoverBlockedPage),
        },
        resultPage(
          path('error'),
          () => import('./recover-error').then((m) => m.recoverError),
          recordGuard(),
        ),
        ...ownPages,
      ],
    },
  ];
}
