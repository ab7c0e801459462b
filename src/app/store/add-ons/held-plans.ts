import { SelectedProduct } from '../../core/products/product-records';

/** Ids of the call plans that a product has. */
export function heldPlans(product: Pick<SelectedProduct, 'additionalData'> | null): string[] {
  const entry = product?.additionalData?.find(
    ({ key }) => key === 'idBillingOfferPlanMultidestination',
  );
  return entry?.value ? entry.value.split('-') : [];
}
