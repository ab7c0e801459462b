import { inThrees } from '../../core/products/product-labels';
import { SelectedProduct } from '../../core/products/product-records';
import { isMobileProduct, ProductTypes } from '../../core/products/product-types';

const { JX, FIJO, DUO_TV_FIJO, DUO_INTERNET_FIJO, TRIO, TRIO_JX } = ProductTypes;
const WITH_LANDLINE: readonly number[] = [FIJO, DUO_TV_FIJO, DUO_INTERNET_FIJO, TRIO, TRIO_JX];

/** What is paid, a line for each number. */
export function paidProducts(
  product: Pick<
    SelectedProduct,
    'productID' | 'productName' | 'identifier' | 'department' | 'phonesList'
  > | null,
): string[] {
  if (!product) return [];
  const { productID, productName, identifier, department, phonesList = [] } = product;
  const home = setWithCodePostal(department, identifier);
  if (productID === JX)
    return [
      `Línea Hogar ${home}`,
      ...phonesList.map((line) => `Línea Móvil (${inThrees(line.identifier)}).`),
    ];
  if (WITH_LANDLINE.includes(productID)) return [`${productName} ${home}`];
  const number = isMobileProduct({ productID }) ? inThrees(identifier) : identifier;
  return [`${productName} (${number}) `];
}

/** The same for every department. */
const setWithCodePostal = (department: string | undefined, identifier: string) =>
  department && identifier ? `(0${identifier}).` : identifier;
