import { Type } from '@angular/core';
import { Route } from '@angular/router';
import type { LinkAction } from './deep-link.page';

const linkPage = (path: string, resolve: Route['resolve']): Route => ({
  path,
  resolve,
  loadComponent: () => import('./deep-link.page').then((m) => m.DeepLinkPage),
});

/** Route of a link that does the same as a tap on a card of the home. */
export const cardLink = (path: string, card: () => Promise<Type<unknown>>): Route =>
  linkPage(path, { card });

/** Route of a link that does something for which there is no card. */
export const actionLink = (path: string, action: () => Promise<LinkAction>): Route =>
  linkPage(path, { action });
