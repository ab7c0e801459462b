import { Type } from '@angular/core';
import { Route } from '@angular/router';
import type { LinkAction } from './deep-link.page';

const linkPage = (path: string, resolve: Route['resolve']): Route => ({
  path,
  resolve,
  loadComponent: () => import('./deep-link.page').then((m) => m.DeepLinkPage),
});

/** The route of a link that starts what a card of the home does. */
export const cardLink = (path: string, card: () => Promise<Type<unknown>>): Route =>
  linkPage(path, { card });

/** The same for what no card does. */
export const actionLink = (path: string, action: () => Promise<LinkAction>): Route =>
  linkPage(path, { action });
