import { InventoryProduct } from '../sale-replies';

/** Finds a service in the inventory by its id there, which a product of the app holds as `values.id`. */
export const findInventoryProduct = (
  inventory: readonly InventoryProduct[] | null | undefined,
  id: string | number | undefined,
): InventoryProduct | undefined => inventory?.find((product) => String(product.id) === String(id));

/** Removes the quota from a line: the orders for a line do not contain it. */
export const dropMobileQuota = (
  product: InventoryProduct | undefined,
): InventoryProduct | undefined =>
  product && {
    ...product,
    characteristic: product.characteristic?.filter((entry) => entry['@type'] !== 'MobileQuota'),
  };
