import { Routes } from '@angular/router';
import { newDischargeGuard } from '../core/products/new-discharge.guard';
import { notYet } from '../shared/notices/not-yet';

export const inStore: Routes = [];

export const inExtranet: Routes = [
  {
    ...notYet('assistance-request-stopper-screen/:pendingType/:cancellationType/:uniqueCode'),
    canActivate: [newDischargeGuard],
  },
  { ...notYet('dovrin/:entrypoint'), canActivate: [newDischargeGuard] },
];
