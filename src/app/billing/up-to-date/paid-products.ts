import { inThrees } from '../../core/products/product-labels';
import { SelectedProduct } from '../../core/products/product-records';
import { isMobileProduct, ProductTypes } from '../../core/products/product-types';

const { JX, FIJO, DUO_TV_FIJO, DUO_INTERNET_FIJO, TRIO, TRIO_JX } = ProductTypes;
const WITH_LANDLINE: readonly number[] = [FIJO, DUO_TV_FIJO, DUO_INTERNET_FIJO, TRIO, TRIO_JX];

/** Texts for what is paid, one for each number. `written` formats the mobile numbers. */
export function paidProducts(
  product: Pick<
    SelectedProduct,
    'productID' | 'productName' | 'identifier' | 'department' | 'phonesList'
  > | null,
  written = inThrees,
): string[] {
  if (!product) return [];
  const { productID, productName, identifier, department, phonesList = [] } = product;
  const home = setWithCodePostal(department, identifier);
  if (productID === JX)
    return [
      `Línea Hogar ${home}`,
      ...phonesList.map((line) => `Línea Móvil (${written(line.identifier)}).`),
    ];
  if (WITH_LANDLINE.includes(productID)) return [`${productName} ${home}`];
  const number = isMobileProduct({ productID }) ? written(identifier) : identifier;
  return [`${productName} (${number}) `];
}

/** Landline with "0" in front, the same for every department. */
const setWithCodePostal = (department: string | undefined, identifier: string) =>
  department && identifier ? `(0${identifier}).` : identifier;
