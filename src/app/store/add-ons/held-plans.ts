import { SelectedProduct } from '../../core/products/product-records';
import { isSameProduct, ProductService } from '../../core/products/product.service';

const PLANS = 'idBillingOfferPlanMultidestination';

type Product = Pick<SelectedProduct, 'additionalData'>;

/** Ids of the call plans that a product has. */
export function heldPlans(product: Product | null): string[] {
  const entry = product?.additionalData?.find(({ key }) => key === PLANS);
  return entry?.value ? entry.value.split('-') : [];
}

/** Adds a plan that was ordered: it may be active long before the products are loaded again. */
export function addHeldPlan(products: ProductService, product: SelectedProduct, id: string): void {
  const value = [...heldPlans(product), id].join('-');
  const others = product.additionalData?.filter(({ key }) => key !== PLANS) ?? [];
  const changes = { additionalData: [...others, { key: PLANS, value }] };
  const { contractedProducts } = products;
  contractedProducts.store(
    (contractedProducts.current ?? []).map((one) =>
      isSameProduct(one, product) ? { ...one, ...changes } : one,
    ),
  );
  products.updateSelectedProduct(product, changes);
}
