import { CustomerModel } from '../core/customer/customer.service';
import { SelectedProduct } from '../core/products/product-records';
import { buildRestrictionRequest, PendingOrder } from '../core/restrictions/restrictions';

/** Numbers that stand for each kind of request in the list of restrictions. */
const TYPES = { SUSPENSION: 1, BAJA: 2, MIGRATION: 3 };

/** Question that looks for a request whose answer was lost. */
export const lookUpFor = (
  product: SelectedProduct,
  customer: CustomerModel,
  transactionType: keyof typeof TYPES,
) => ({
  restrictions: buildRestrictionRequest(product, customer, transactionType),
  matches: ({ type }: PendingOrder) => Number(type) === TYPES[transactionType],
});
