import { Router } from '@angular/router';

/** Whether a page stands at the address that shows. */
export function hasPage({ routerState }: Router): boolean {
  let route = routerState.snapshot.root;
  while (route.firstChild) route = route.firstChild;
  return !!route.component;
}
