import { ActivatedRouteSnapshot, Router } from '@angular/router';

/** The route of the page that shows. */
export function lastRoute({ routerState }: Router): ActivatedRouteSnapshot {
  let route = routerState.snapshot.root;
  while (route.firstChild) route = route.firstChild;
  return route;
}

/** Whether a page stands at the address that shows. */
export const hasPage = (router: Router): boolean => !!lastRoute(router).component;
