import { anyFailure, TICK } from '../any-failure.ts';

const toBonus = ['/intranet/summary/benefits', TICK, 'Activar mi beneficio'];

anyFailure([
  ['lucia', 'getAvailablePromotions', ...toBonus],
  ['lucia', 'v1/restrictions', ...toBonus],
  ['lucia', 'canjearBono', ...toBonus],
  ['flor', 'getAvailablePromotions', '/intranet/zelkoran-club/club-roulette'],
]);
