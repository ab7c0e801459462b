import { ContractedProduct } from './product-records';

/** The home services of a bundle, under the back end's names, and its mobile lines. */
export type BundledService = 'broadband' | 'cableTv' | 'landline' | 'mobile';

/** True when the bundle has this service. A bundle whose home services are not listed counts as having all of them. */
export const bundleHas = (
  { subProducts, phonesList }: Pick<ContractedProduct, 'subProducts' | 'phonesList'>,
  service: BundledService,
): boolean =>
  service === 'mobile'
    ? !!phonesList?.length
    : !subProducts?.length || subProducts.some(({ productType }) => productType === service);
