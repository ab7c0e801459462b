import { CustomerModel } from '../core/customer/customer.service';
import { SelectedProduct } from '../core/products/product-records';
import { buildRestrictionRequest } from '../core/restrictions/restrictions';

/** Where the change of a plan is looked for when its answer was lost. */
export const planChangeLookUp = (product: SelectedProduct, customer: CustomerModel) => ({
  restrictions: buildRestrictionRequest(product, customer, 'MIGRATION'),
  isIt: ({ type }: { type: number }) => Number(type) === 3,
});
