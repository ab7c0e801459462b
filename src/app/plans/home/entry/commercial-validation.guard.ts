import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';
import { map } from 'rxjs';
import { MainRoutes } from '../../../core/constants/main-routes';
import { coverBelowHeader } from '../../../core/spinner/below-header';
import { StopperService } from '../../stoppers/stopper.service';
import { campaignFilter } from '../campaigns';
import { PlanChangeCheckService } from './plan-change-check.service';

const KEY = 'skipValidation';

/**
 * Lets a home see its offers only when it may change its plan. It checks only when the URL has "skipValidation=false",
 * and then removes that parameter, so that the check does not run again on the way back.
 */
export const commercialValidationGuard: CanActivateFn = (route, state) => {
  const skips = route.queryParamMap.get(KEY);
  if (skips === null || skips.toLowerCase() === 'true') return true;

  const router = inject(Router);
  const stopperService = inject(StopperService);
  const planChange = inject(PlanChangeCheckService);
  const cover = coverBelowHeader();
  const replaceUrl = router.currentNavigation()?.extras.replaceUrl;
  // the store's cards name their campaign in the path, without a query
  const filter = campaignFilter(route.queryParamMap.get('filter') ?? route.paramMap.get('filter'));
  return cover(planChange.check(filter), {
    text: 'Cargando...',
    flowName: 'Spinner validacion comercial deuda y orden en vuelo',
  }).pipe(
    map((answer) => {
      if (answer === 'left') return false;
      if (answer === 'free') {
        const page = router.parseUrl(state.url);
        page.queryParams = Object.fromEntries(
          Object.entries(page.queryParams).filter(([key]) => key !== KEY),
        );
        return new RedirectCommand(page, { replaceUrl });
      }
      const { reason, code, found } = answer;
      stopperService.setStopperInfo({ code, ...found });
      const stopper = [MainRoutes.store, 'store-hogar', 'stopper', reason, filter];
      return new RedirectCommand(router.createUrlTree(stopper), { replaceUrl });
    }),
  );
};
