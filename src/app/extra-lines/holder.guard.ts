import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';
import { MainRoutes } from '../core/constants/main-routes';
import { FlowRecord } from './flow-record.service';

/** Without a bundle there is nothing to see: the home opens instead. */
export const holderGuard: CanActivateFn = () =>
  !!inject(FlowRecord).holder ||
  new RedirectCommand(inject(Router).parseUrl(`/${MainRoutes.home}`), { replaceUrl: true });
