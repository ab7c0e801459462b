import { ContractedProduct } from './product-records';
import { isBundleProduct, ProductTypes as P } from './product-types';

/** The home services of a bundle, under the back end's names, and its mobile lines. */
export type BundledService = 'broadband' | 'cableTv' | 'landline' | 'mobile';

/** Services of a bundle's home, by its kind. */
const SERVICES: Readonly<Partial<Record<number, readonly string[]>>> = {
  [P.TRIO_JX]: ['broadband', 'cableTv', 'landline'],
  [P.DUO_TV_FIJO_JX]: ['cableTv', 'landline'],
  [P.DUO_INTERNET_FIJO_JX]: ['broadband', 'landline'],
  [P.DUO_TV_INTERNET_JX]: ['broadband', 'cableTv'],
  [P.FIJO_JX]: ['landline'],
  [P.INTERNET_JX]: ['broadband'],
  [P.TV_JX]: ['cableTv'],
};

/** True when the bundle has this service. A bundle whose home is not known counts as having all home services. */
export function bundleHas(
  { productInfo, phonesList }: Pick<ContractedProduct, 'productInfo' | 'phonesList'>,
  service: BundledService,
): boolean {
  if (service === 'mobile') return !!phonesList?.length;
  return SERVICES[productInfo?.[0]?.productID ?? 0]?.includes(service) ?? true;
}

/** True when a home has this service; for a bundle, when its home has it. */
export const homeHas = (product: ContractedProduct, service: BundledService): boolean =>
  isBundleProduct(product)
    ? bundleHas(product, service)
    : !!product.subProducts?.some(({ productType }) => productType === service);
