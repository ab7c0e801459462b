import { Routes } from '@angular/router';
import { BONUS_RESULTS } from './bonus-results';

/** "intranet/summary/benefits": what lines are given, and how asking for it ends. */
export default [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./bono-nativo.page').then((m) => m.BonoNativoComponent),
  },
  {
    path: 'tyc',
    loadComponent: () => import('./bono-nativo-tyc.page').then((m) => m.BonoNativoTycComponent),
  },
  {
    path: 'prepago',
    loadComponent: () =>
      import('./bono-nativo-prepago.page').then((m) => m.BonoNativoPrepagoComponent),
  },
  ...Object.keys(BONUS_RESULTS).map((result) => ({
    path: result,
    data: { result },
    loadComponent: () => import('./bonus-result.page').then((m) => m.BonusResultPage),
  })),
] satisfies Routes;
