import { CustomerModel } from '../core/customer/customer.service';
import { SelectedProduct } from '../core/products/product-records';
import { buildRestrictionRequest, RestrictionsRequest } from '../core/restrictions/restrictions';

/** Asks whether an add-on of this catalogue type is under way: "MULTIDESTINO", "TARVESCA", "OUTCALLS". */
export function addOnRestrictionRequest(
  product: SelectedProduct,
  customer: CustomerModel,
  catalogType: string,
): RestrictionsRequest {
  const { request } = buildRestrictionRequest(product, customer, 'other');
  const searchOrder = { ...request.searchOrder, types: catalogType };
  return { type: 'sva', request: { ...request, searchOrder } };
}
