import { SelectedProduct } from '../../core/products/product-records';
import { isSameProduct, ProductService } from '../../core/products/product.service';

/** Keys in the data of a product: the back end's own for call plans, and the app's for ordered blocks of channels. */
const KEYS = { plan: 'idBillingOfferPlanMultidestination', channels: 'orderedChannels' } as const;
type Kind = keyof typeof KEYS;

type Product = Pick<SelectedProduct, 'additionalData'>;

/** Ids of the call plans that a product has, or of the blocks of channels that were ordered since it was loaded. */
export function heldAddOns(product: Product | null, kind: Kind = 'plan'): string[] {
  const entry = product?.additionalData?.find(({ key }) => key === KEYS[kind]);
  return entry?.value ? entry.value.split('-') : [];
}

/** Adds what was ordered: it may be active long before the products are loaded again. */
export function addHeldAddOn(
  products: ProductService,
  product: SelectedProduct,
  id: string,
  kind: Kind = 'plan',
): void {
  const value = [...heldAddOns(product, kind), id].join('-');
  const others = product.additionalData?.filter(({ key }) => key !== KEYS[kind]) ?? [];
  const changes = { additionalData: [...others, { key: KEYS[kind], value }] };
  const { contractedProducts } = products;
  contractedProducts.store(
    (contractedProducts.current ?? []).map((one) =>
      isSameProduct(one, product) ? { ...one, ...changes } : one,
    ),
  );
  products.updateSelectedProduct(product, changes);
}
