import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';
import { MainRoutes } from '../core/constants/main-routes';
import { FlowRecord } from './flow-record.service';

/** Opens the home in place of these pages when the selected product is not a bundle with lines. */
export const holderGuard: CanActivateFn = () =>
  !!inject(FlowRecord).holder ||
  new RedirectCommand(inject(Router).parseUrl(`/${MainRoutes.home}`), { replaceUrl: true });
