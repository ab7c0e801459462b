import { ContractedProduct } from './product-records';
import { ProductTypes as P } from './product-types';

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

/** True when the bundle has this service. A bundle whose home services are not known counts as having all of them. */
export function bundleHas(
  {
    productInfo,
    subProducts,
    phonesList,
  }: Pick<ContractedProduct, 'productInfo' | 'subProducts' | 'phonesList'>,
  service: BundledService,
): boolean {
  if (service === 'mobile') return !!phonesList?.length;
  // the list of services may lack some, so the kind of the home counts first
  const known =
    SERVICES[productInfo?.[0]?.productID ?? 0] ?? subProducts?.map((one) => one.productType);
  return !known?.length || known.includes(service);
}
