import { Routes } from '@angular/router';
import { BONUS_RESULTS } from './bonus-results';

const resultPage = (path: string, data: object) => ({
  path,
  data,
  loadComponent: () => import('./bonus-result.page').then((m) => m.BonusResultPage),
});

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
  {
    path: 'prepago-carrusel',
    loadComponent: () =>
      import('./bono-nativo-prepago-carrusel.page').then(
        (m) => m.BonoNativoPrepagoCarruselComponent,
      ),
  },
  ...Object.keys(BONUS_RESULTS).map((result) => resultPage(result, { result })),
  // the stoppers once more, under another title
  ...Object.keys(BONUS_RESULTS)
    .filter((result) => result.startsWith('stp/'))
    .map((result) => resultPage(result.replace('stp', 'stpblue'), { result, isBlue: true })),
] satisfies Routes;
