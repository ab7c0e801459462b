import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { needsChoice } from '../../core/navigation/needs-choice.guard';
import { DebtsService } from '../entry/debts.service';

/**
 * Opens the page only after the back end has said that nothing is owed. Otherwise the page of bills opens, and asks the
 * back end.
 */
const owesNothing = needsChoice(
  () => inject(DebtsService).owesNothing,
  () => '/intranet/summary/receipt-list',
);

export default [
  {
    path: '',
    canActivate: [owesNothing],
    loadComponent: () => import('./up-to-date.page').then((m) => m.UpToDatePage),
  },
] satisfies Routes;
