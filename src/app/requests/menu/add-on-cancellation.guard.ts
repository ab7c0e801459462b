import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';
import { defaultIfEmpty, map } from 'rxjs';
import { RequestCheckService } from '../request-check.service';
import { addOnCancellationCheck } from '../request-checks';

/** Leads to the form that cancels an add-on, or to the page that says that one is being cancelled already. */
export const addOnCancellationGuard: CanActivateFn = ({ queryParams }) => {
  const router = inject(Router);
  const replaceUrl = router.currentNavigation()?.extras.replaceUrl;
  return inject(RequestCheckService)
    .find(addOnCancellationCheck)
    .pipe(
      map(
        (page) =>
          new RedirectCommand(router.createUrlTree([...page], { queryParams }), { replaceUrl }),
      ),
      defaultIfEmpty(false),
    );
};
