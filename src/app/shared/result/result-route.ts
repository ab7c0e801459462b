import { CanActivateFn, Route } from '@angular/router';
import type { Result } from './result.page';

/** Parameters of the page's route. */
export type RouteParameters = Readonly<Record<string, string>>;

/**
 * Route of a page that says how something has ended: an error, a stopper, a confirmation. `load` loads the function
 * that returns the page's contents. This function runs when the page is created, and also reports the event.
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
