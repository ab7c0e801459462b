import { Routes } from '@angular/router';
import { newDischargeGuard } from '../core/products/new-discharge.guard';
import { notYet, notYetLink } from '../shared/notices/not-yet';

export const inStore: Routes = [
  { ...notYet('store-upselling-mobile'), canActivate: [newDischargeGuard] },
  { ...notYet('store-more-plans'), canActivate: [newDischargeGuard] },
];

export const inExtranet: Routes = [];

export const inIntranet: Routes = [notYet('details-plan'), notYet('oferta-contingente')];

/** "details-plan", also without the footer. */
export const planDetail: Routes = [notYet('')];

export const inLinks: Routes = [
  ...['completa-tv', 'completa-baf', 'aumenta-velocidad', 'migra-salto-0'].flatMap((key) => [
    notYetLink(key),
    notYetLink(`qpr-${key}`),
  ]),
];
