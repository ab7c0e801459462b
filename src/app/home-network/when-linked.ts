import { inject } from '@angular/core';
import { NavigationEnd, NavigationSkipped, Router } from '@angular/router';
import { delay, filter } from 'rxjs';
import { whileInView } from '../core/in-view';

/** What a link asks of its page: once when the page opens, and again with each tap while it shows. */
export function whenLinked(isLinked: () => boolean, work: () => void): void {
  const router = inject(Router);
  let isDone = false;
  whileInView(() => {
    if (!isLinked()) return undefined;
    if (!isDone) work();
    isDone = true;
    const { url } = router;
    return router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd || event instanceof NavigationSkipped),
        filter(() => router.url === url),
        delay(0), // what the link has closed is drawn so first
      )
      .subscribe(work);
  });
}
