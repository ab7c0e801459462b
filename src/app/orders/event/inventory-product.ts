import { InventoryProduct } from '../sale-replies';

/** A service as the inventory has it; the app knows it by `values.id`. */
export const findInventoryProduct = (
  inventory: readonly InventoryProduct[] | null | undefined,
  id: string | number | undefined,
): InventoryProduct | undefined => inventory?.find((product) => String(product.id) === String(id));

/** A line's quota is no part of what its orders tell. */
export const dropMobileQuota = (
  product: InventoryProduct | undefined,
): InventoryProduct | undefined =>
  product && {
    ...product,
    characteristic: product.characteristic?.filter((entry) => entry['@type'] !== 'MobileQuota'),
  };
