import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Route, Router, Routes } from '@angular/router';
import { needsChoice } from '../../core/navigation/needs-choice.guard';
import { ProductService } from '../../core/products/product.service';
import { BONUSES } from '../way-to-bonuses';
import { bonusLine, isPrepaidLine } from './bonus-line';
import { BONUS_RESULTS, BonusResultName, isConfirmation } from './bonus-results';
import { RedeemedBonusService } from './redeemed-bonus.service';

/** Leads each line to the page of its kind, also when the address is that of the other page. */
const isFor =
  (kind: 'prepaid' | 'billed'): CanActivateFn =>
  ({ queryParams }) => {
    const product = inject(ProductService).selectedProduct.current;
    const line = product && bonusLine(product, queryParams['mobile'] as string | undefined);
    if (!line || isPrepaidLine(product, line) === (kind === 'prepaid')) return true;
    const page = kind === 'prepaid' ? BONUSES : `${BONUSES}/prepago`;
    const target = inject(Router).createUrlTree([page], { queryParams });
    return new RedirectCommand(target, { replaceUrl: true });
  };

/** Opens a confirmation only after a bonus was redeemed, whatever the address says. */
const isRedeemed = needsChoice(
  () => !!inject(RedeemedBonusService).bonus(),
  () => BONUSES,
);

const results = Object.keys(BONUS_RESULTS) as BonusResultName[];

const resultPage = (path: string, data: { result: BonusResultName; isBlue?: true }): Route => ({
  path,
  data,
  canActivate: isConfirmation(data.result) ? [isRedeemed] : [],
  loadComponent: () => import('./bonus-result.page').then((m) => m.BonusResultPage),
});

/** Pages below "intranet/summary/benefits": the bonuses of a line, and the results of asking for one. */
export default [
  {
    path: '',
    pathMatch: 'full',
    canActivate: [isFor('billed')],
    loadComponent: () => import('./bono-nativo.page').then((m) => m.BonoNativoComponent),
  },
  {
    path: 'tyc',
    loadComponent: () => import('./bono-nativo-tyc.page').then((m) => m.BonoNativoTycComponent),
  },
  {
    path: 'prepago',
    canActivate: [isFor('prepaid')],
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
  ...results.map((result) => resultPage(result, { result })),
  // the same notices again, at addresses where they report nothing
  ...results
    .filter((result) => result.startsWith('stp/'))
    .map((result) => resultPage(result.replace('stp', 'stpblue'), { result, isBlue: true })),
] satisfies Routes;
