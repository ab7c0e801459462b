import { InventoryProduct } from '../sale-replies';

/** Finds a service in the inventory by its id there, which a product of the app holds as `values.id`. */
export const findInventoryProduct = (
  inventory: readonly InventoryProduct[] | null | undefined,
  id: string | number | undefined,
): InventoryProduct | undefined => inventory?.find((product) => String(product.id) === String(id));

/** Takes the quota out of a line: its orders go without it. */
export const dropMobileQuota = (
  product: InventoryProduct | undefined,
): InventoryProduct | undefined =>
  product && {
    ...product,
    characteristic: product.characteristic?.filter((entry) => entry['@type'] !== 'MobileQuota'),
  };
