import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct } from '../../core/products/product-types';
import { CampaignFilter } from './campaigns';

/**
 * Way from a chosen home plan to its summary, below the store. The new plan of a bundle takes one mobile line:
 * of two, the customer says first which.
 */
export function summaryWay(
  product: SelectedProduct | null,
  filter: CampaignFilter,
): [commands: string[], queryParams?: { filter: CampaignFilter }] {
  const hasLines = isBundleProduct(product) && (product?.phonesList?.length ?? 0) > 1;
  if (!hasLines || filter === 'fibra') return [['store-hogar', 'resume', filter]];
  return [['store-upselling-line-chooser-jx'], filter === 'upselling' ? undefined : { filter }];
}
