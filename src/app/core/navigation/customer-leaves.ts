import { inject } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { filter, Observable } from 'rxjs';

/**
 * Emits as soon as the customer goes to another page, or back. A late answer must not navigate after that. `pageLeft`
 * comes too late for it: a page that still slides in counts as in view.
 */
export const customerLeaves = (): Observable<unknown> =>
  inject(Router).events.pipe(filter((event) => event instanceof NavigationStart));
