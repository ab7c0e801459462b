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
 * Keeps a line that was activated less than a day ago out of these areas. The notice about that shows above the current
 * page.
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
