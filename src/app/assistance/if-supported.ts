import { inject, Injector, runInInjectionContext } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';
import { MainRoutes } from '../core/constants/main-routes';
import { newDischargeLinkGuard } from '../core/products/new-discharge.guard';
import { unlessSuspended } from '../core/suspension/unless-suspended';

const REFUSALS = [newDischargeLinkGuard, unlessSuspended('Asistencia')];

/**
 * Opens the support page instead of a diagnosis for a new line and for a suspended product, with a notice above. The
 * support page refuses them, too, but a link does not pass it.
 */
export const ifSupported: CanActivateFn = async (...about) => {
  const injector = inject(Injector);
  const support = inject(Router).parseUrl(`/${MainRoutes.assistance}`);
  for (const refusal of REFUSALS)
    if (!(await runInInjectionContext(injector, () => refusal(...about))))
      return new RedirectCommand(support, { replaceUrl: true });
  return true;
};
