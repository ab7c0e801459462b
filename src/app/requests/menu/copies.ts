import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';
import { hasLine } from '../../core/products/purchase-line';

const { JX, TRIO, DUO_TV_FIJO, DUO_INTERNET_FIJO, DUO_TV_INTERNET, FIJO } = ProductTypes;
const { INTERNET_ROUTER, TV, INTERNET_KETU, POSTPAGO, RODIVED, PREPAGO } = ProductTypes;
const HOMES: readonly number[] = [
  ...[JX, TRIO, DUO_TV_FIJO, DUO_INTERNET_FIJO, DUO_TV_INTERNET],
  ...[FIJO, INTERNET_ROUTER, TV, INTERNET_KETU],
];
const LINES: readonly number[] = [JX, POSTPAGO, RODIVED, PREPAGO];

/** Records that customers can get a copy of, and the kinds of product that have them. */
const COPIES = [
  { key: 'temporal_suspension', title: 'Suspensiones temporales', of: [...HOMES, POSTPAGO] },
  { key: 'services_transfer', title: 'Traslados de mis servicios', of: HOMES },
  { key: 'robbery_suspensions', title: 'Suspensiones y bloqueos por robo', of: LINES },
  { key: 'chip_replacements', title: 'Reposiciones de chip', of: LINES },
] as const;

/** Copies that can be asked for. A bundle without a mobile line has no records of one. */
export const copiesOf = (product: Pick<SelectedProduct, 'productID' | 'phonesList'>) =>
  COPIES.filter(({ of }) => of.includes(product.productID) && (of !== LINES || hasLine(product)));
