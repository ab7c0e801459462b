import { Type } from '@angular/core';
import { Route } from '@angular/router';

/** The route of a link that starts what a card of the home does. */
export const cardLink = (path: string, card: () => Promise<Type<unknown>>): Route => ({
  path,
  resolve: { card },
  loadComponent: () => import('./deep-link.page').then((m) => m.DeepLinkPage),
});
