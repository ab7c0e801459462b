import { Routes } from '@angular/router';
import { newDischargeGuard } from '../core/products/new-discharge.guard';
import { hostedPage } from '../shared/iframe/hosted-page';
import { notYet, notYetLink } from '../shared/notices/not-yet';

/** The club, with the footer and without. */
export const clubPages: Routes = [notYet('')];

export const inIntranet: Routes = [
  { path: 'zelkoran-club', children: clubPages },
  { ...notYet('benefits'), canActivate: [newDischargeGuard] },
];

export const inSummary: Routes = [notYet('benefits')];

export const inExtranet: Routes = [
  {
    path: 'to-play',
    canActivate: [newDischargeGuard],
    children: [hostedPage('iframe/to-play', { backButton: '/intranet/zelkoran-club' })],
  },
];

export const inLinks: Routes = [notYetLink('zclub-sorteos')];
