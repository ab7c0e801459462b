import { inject } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { filter, Observable } from 'rxjs';

/**
 * Emits as soon as the customer goes to another page, or back: a late answer must not navigate after that. `pageLeft`
 * emits later, when the next page has loaded and slides in.
 */
export const customerLeaves = (): Observable<unknown> =>
  inject(Router).events.pipe(filter((event) => event instanceof NavigationStart));
