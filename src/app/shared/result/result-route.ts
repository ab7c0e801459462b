import { CanActivateFn, Route } from '@angular/router';
import type { Result } from './result.page';

/** The parameters of its route. */
export type RouteParameters = Readonly<Record<string, string>>;

/**
 * Route of a page that says how something has ended: an error, a stopper, a confirmation. `load` loads the function
 * that says what the page shows. That function runs while the page is made, and reports the event, too.
 */
export function resultPage(
  path: string,
  load: () => Promise<(parameters: RouteParameters) => Result>,
  ...canActivate: CanActivateFn[]
): Route {
  return {
    path,
    canActivate,
    resolve: { result: load },
    loadComponent: () => import('./result.page').then((m) => m.ResultPage),
  };
}
