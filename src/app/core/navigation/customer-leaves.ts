import { inject } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { filter, Observable } from 'rxjs';

/**
 * Emits as soon as another page is asked for, the one below included. A page that leads on by itself ends its
 * questions with it: while it still slides in it counts as in view, and would call the customer back.
 */
export const customerLeaves = (): Observable<unknown> =>
  inject(Router).events.pipe(filter((event) => event instanceof NavigationStart));
