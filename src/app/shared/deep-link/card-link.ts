import { Type } from '@angular/core';
import { Route } from '@angular/router';
import type { LinkAction } from './deep-link.page';

/** The route of a link that starts what a card of the home does. */
export const cardLink = (path: string, card: () => Promise<Type<unknown>>): Route => ({
  path,
  resolve: { card },
  loadComponent: () => import('./deep-link.page').then((m) => m.DeepLinkPage),
});

/** The same for what no card does. */
export const actionLink = (path: string, action: () => Promise<LinkAction>): Route => ({
  path,
  resolve: { action },
  loadComponent: () => import('./deep-link.page').then((m) => m.DeepLinkPage),
});
