import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NewDischargeService } from '../modal/new-discharge.service';
import { ProductService } from './product.service';

/** Areas that are closed to a new line, by their path in the route tables. */
const AREAS: readonly (string | undefined)[] = [
  'benefits',
  'to-play',
  'discover',
  'receipt',
  'payment',
  'up-to-date',
  'dovrin/:entrypoint',
  'store-upselling-mobile',
  'store-more-plans',
  'assistance-request-stopper-screen/:pendingType/:cancellationType/:uniqueCode',
  'zunfo',
  'bonocomboplus',
];

/**
 * Keeps these areas closed for a line that was activated less than a day ago. A notice above the current page tells the
 * customer.
 */
export const newDischargeGuard: CanActivateFn = ({ routeConfig }) =>
  !AREAS.includes(routeConfig?.path) || refuseNewLine(routeConfig?.path);

/** Does the same for links that begin a transaction. */
export const newDischargeLinkGuard: CanActivateFn = () => refuseNewLine();

async function refuseNewLine(origin?: string): Promise<boolean> {
  const notice = inject(NewDischargeService);
  if (!inject(ProductService).selectedProduct.current?.isNewDischarge) return true;
  await notice.showModal(origin);
  return false;
}
