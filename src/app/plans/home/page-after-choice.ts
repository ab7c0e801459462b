import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct } from '../../core/products/product-types';
import { CampaignFilter } from './campaigns';

/**
 * Page of the store that opens after the choice of a home plan: its summary. For a bundle with several lines the
 * customer first chooses the line that stays.
 */
export function pageAfterChoice(
  product: SelectedProduct | null,
  filter: CampaignFilter,
): [commands: string[], queryParams?: { filter: CampaignFilter }] {
  const hasLines = isBundleProduct(product) && (product?.phonesList?.length ?? 0) > 1;
  if (!hasLines || filter === 'fibra') return [['store-hogar', 'resume', filter]];
  return [['store-upselling-line-chooser-jx'], filter === 'upselling' ? undefined : { filter }];
}
