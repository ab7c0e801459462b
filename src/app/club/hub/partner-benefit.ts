import { SelectedProduct } from '../../core/products/product-records';

/** Partner subscriptions that plans include. */
const PARTNERS = new Map([
  ['MOTT0000001', { name: 'Star+', picture: 'star-benefits' }],
  ['MOTT0000002', { name: 'ZEVOD+', picture: 'combo-benefits' }],
]);

/** Subscription that this product includes, while the operator offers to activate it. */
export function partnerOf({ hasBO, ott, widgets }: SelectedProduct) {
  const isOffered = hasBO && widgets?.some(({ name }) => name === 'DisneyPlusComponent');
  return isOffered ? PARTNERS.get(ott?.[0]?.ottId ?? '') : undefined;
}
