import { ActivatedRouteSnapshot, Router } from '@angular/router';

/** The route of the page that shows. */
export function lastRoute({ routerState }: Router): ActivatedRouteSnapshot {
  let route = routerState.snapshot.root;
  while (route.firstChild) route = route.firstChild;
  return route;
}

/** True when the current address has a page. */
export const hasPage = (router: Router): boolean => !!lastRoute(router).component;
