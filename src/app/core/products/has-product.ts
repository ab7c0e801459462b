import { StorageService } from '../storage/storage.service';
import { ContractedProduct } from './product-records';

/** True when a start has loaded the products of the signed-in customer. */
export const knowsProducts = (storage: StorageService): boolean =>
  storage.getData('contractedProducts') !== null;

/** True when the selected product is one of the customer's. Stored data may be damaged, or another customer's. */
export function hasProduct(storage: StorageService): boolean {
  const products = storage.getJsonData<(ContractedProduct | null)[]>('contractedProducts', 'list');
  const selected = storage.getJsonData<ContractedProduct>('selectedProduct', 'record');
  return (
    !!selected?.identifier &&
    !!products?.every((product) => product?.identifier) &&
    products.some((product) => product?.identifier === selected.identifier)
  );
}
