import { CanActivateFn, Route } from '@angular/router';
import type { Result } from './result.page';

/** The parameters of its route. */
export type Address = Readonly<Record<string, string>>;

/**
 * A route that tells how something has ended: an error, a stopper, a confirmation. `load` brings the
 * function that says what shows; it runs while the page is made, and reports it.
 */
export function resultPage(
  path: string,
  load: () => Promise<(address: Address) => Result>,
  ...canActivate: CanActivateFn[]
): Route {
  return {
    path,
    canActivate,
    resolve: { result: load },
    loadComponent: () => import('./result.page').then((m) => m.ResultPage),
  };
}
