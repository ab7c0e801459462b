import { Route } from '@angular/router';

/** Stands for pages that the app does not have yet, at this path and everywhere below. */
export function notYet(path: string): Route {
  return {
    path,
    children: [
      {
        path: '**',
        loadComponent: () => import('./not-available.page').then((m) => m.NotAvailablePage),
      },
    ],
  };
}
