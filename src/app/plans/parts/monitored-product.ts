import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';
import { getBalanceInternetSpeed } from '../../core/products/plan-data';
import { StorageService } from '../../core/storage/storage.service';
import { HomeProductDescriptions } from './plan-descriptions';

/** Name of a product in monitoring: the plan of a line with its data, a home by its kind and speed. */
export function monitoredProduct(product: SelectedProduct | null, storage: StorageService): string {
  if (!product) return '';
  const { productID, productName, internetSpeed, values } = product;
  if (productID === ProductTypes.POSTPAGO)
    return `${values?.name ?? ''} ${getBalanceInternetSpeed(storage)}GB`.trim();
  const name = HomeProductDescriptions[productID] ?? productName;
  return `${name} ${internetSpeed ? `${internetSpeed} Mbps` : ''}`.trim();
}
