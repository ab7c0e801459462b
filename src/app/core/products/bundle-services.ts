import { ContractedProduct } from './product-records';
import { isBundleProduct, ProductTypes as P } from './product-types';

/** The home services of a bundle, under the back end's names, and its mobile lines. */
export type BundledService = 'broadband' | 'cableTv' | 'landline' | 'mobile';

/** Home services of a bundle's members, by their kind. */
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
    productInfo = [],
    subProducts = [],
    phonesList = [],
  }: Pick<ContractedProduct, 'productInfo' | 'subProducts' | 'phonesList'>,
  service: BundledService,
): boolean {
  if (service === 'mobile') return phonesList.length > 0;
  // a home can have several members, and the list of services may lack some: a service counts when either names it
  const known = [
    ...productInfo.flatMap(({ productID }) => SERVICES[productID] ?? []),
    // the lines of a bundle say nothing about its home
    ...subProducts.map(({ productType }) => productType).filter((type) => type !== 'mobile'),
  ];
  return !known.length || known.includes(service);
}

/** Number of a bundle's member that is this service alone. A member with several services has one number for all. */
export const numberOfMember = (
  { productInfo = [] }: Pick<ContractedProduct, 'productInfo'>,
  service: string,
): string | undefined =>
  productInfo.find(({ productID }) => SERVICES[productID]?.join() === service)?.identifier;

/** Kind of a bundle's home. Services that are several members of the bundle count as one home. */
export function bundledHomeKind({
  productInfo = [],
}: Pick<ContractedProduct, 'productInfo'>): number | undefined {
  const kinds = productInfo.map(({ productID }) => productID);
  const services = new Set(kinds.flatMap((kind) => SERVICES[kind] ?? []));
  const found = Object.entries(SERVICES).find(
    ([, own = []]) => own.length === services.size && own.every((service) => services.has(service)),
  );
  return found ? Number(found[0]) : kinds[0];
}

/** True when a home has this service; for a bundle, when its home has it. */
export const homeHas = (product: ContractedProduct, service: BundledService): boolean =>
  isBundleProduct(product)
    ? bundleHas(product, service)
    : !!product.subProducts?.some(({ productType }) => productType === service);
