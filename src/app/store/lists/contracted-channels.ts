import { SelectedProduct, Sva } from '../../core/products/product-records';

/** A block of channels that the customer has. */
export interface ContractedChannels extends Sva {
  /** 1 for a block that the customer has bought, not for one that belongs to the plan. */
  acquired?: number;
  urlImage?: string;
  packName?: string;
  priceAmount?: number;
  startDate?: string;
}

/** Blocks of channels of a product. Of several television services the last one counts. */
export function contractedChannels(
  product: Pick<SelectedProduct, 'subProducts'> | null,
): ContractedChannels[] {
  const tv = product?.subProducts?.findLast(({ productType }) => productType === 'cableTv');
  const channels = (tv?.svaChannels ?? []) as ContractedChannels[];
  return channels.filter(({ acquired }) => Number(acquired) === 1);
}
