import { Route } from '@angular/router';

const loadComponent = () => import('./not-available.page').then((m) => m.NotAvailablePage);

/** Stands for pages that the app does not have yet, at this path and everywhere below. */
export const notYet = (path: string): Route => ({
  path,
  children: [{ path: '**', loadComponent }],
});
