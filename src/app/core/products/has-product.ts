import { StorageService } from '../storage/storage.service';
import { ContractedProduct } from './product-records';

/** Whether a start has ever loaded products for whoever is signed in. */
export const knowsProducts = (storage: StorageService): boolean =>
  storage.getData('contractedProducts') !== null;

/** Whether there is a product to work on: what the phone has stored may be damaged, or another customer's. */
export function hasProduct(storage: StorageService): boolean {
  const products = storage.getJsonData<(ContractedProduct | null)[]>('contractedProducts', 'list');
  const selected = storage.getJsonData<ContractedProduct>('selectedProduct', 'record');
  return (
    !!selected?.identifier &&
    !!products?.every((product) => product?.identifier) &&
    products.some((product) => product?.identifier === selected.identifier)
  );
}
