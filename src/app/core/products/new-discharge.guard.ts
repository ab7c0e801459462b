import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NewDischargeService } from '../modal/new-discharge.service';
import { ProductService } from './product.service';

/** Areas by their path, as the route tables write it. */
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
 * Keeps a line that was activated a few hours ago out of an area, at every entry: the notice shows
 * above the page that the customer is on.
 */
export const newDischargeGuard: CanActivateFn = ({ routeConfig }) =>
  !AREAS.includes(routeConfig?.path) || refuseNewLine(routeConfig?.path);

/** The same for links that would begin a transaction. */
export const newDischargeLinkGuard: CanActivateFn = () => refuseNewLine();

async function refuseNewLine(origin?: string): Promise<boolean> {
  const notice = inject(NewDischargeService);
  if (!inject(ProductService).selectedProduct.current?.isNewDischarge) return true;
  await notice.showModal(origin);
  return false;
}
