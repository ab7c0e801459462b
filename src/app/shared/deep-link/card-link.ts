import { inject, Type } from '@angular/core';
import { Route, Router } from '@angular/router';
import { Fits, onlyFor } from '../../core/links/only-for';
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

/** Route of a link to a page that is not for every product. */
export const pageLink = (path: string, fits: Fits, page: string): Route => ({
  ...actionLink(path, () =>
    Promise.resolve(() => inject(Router).navigateByUrl(page, { replaceUrl: true })),
  ),
  canActivate: [onlyFor(fits)],
});
