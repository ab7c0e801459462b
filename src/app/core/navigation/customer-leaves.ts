import { inject } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { filter, Observable } from 'rxjs';

/**
 * Emits as soon as the customer goes to another page, or back. Use it to stop a request whose late answer would
 * navigate. `pageLeft` emits later: when the next page has loaded and slides in.
 */
export const customerLeaves = (): Observable<unknown> =>
  inject(Router).events.pipe(filter((event) => event instanceof NavigationStart));
