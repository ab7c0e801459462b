import { ContractedProduct } from '../../core/products/product-records';

/** Mobile number under which a customer can be reached; empty without one. */
export const getFirstPostpaidLine = (products: readonly ContractedProduct[] | null): string =>
  products?.find(
    ({ productName, identifier }) => productName === 'Postpago' && /^9.{8}$/.test(identifier),
  )?.identifier ?? '';
