import { Routes } from '@angular/router';
import { FlowStateStore } from './flow-state.store';

/** Pages for signing in, registering, and recovering a password or e-mail address. They share one `FlowStateStore`. */
export default [
  {
    path: '',
    providers: [FlowStateStore],
    children: [
      {
        path: 'on-boarding',
        loadComponent: () => import('./on-boarding/on-boarding.page').then((m) => m.OnBoardingPage),
      },
      {
        path: 'type-client/:type_income',
        loadComponent: () => import('./type-client/type-client.page').then((m) => m.TypeClientPage),
      },
      {
        path: 'login/:type_access',
        loadComponent: () => import('./login/login.page').then((m) => m.LoginPage),
      },
      {
        path: 'register/:type_access',
        loadComponent: () => import('./register/register.page').then((m) => m.RegisterPage),
      },
      {
        path: 'password-recover',
        loadChildren: () => import('./password-recover/password-recover.routes'),
      },
      { path: 'mail-recover', loadChildren: () => import('./mail-recover/mail-recover.routes') },
    ],
  },
] satisfies Routes;
