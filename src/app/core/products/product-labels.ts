import { ContractedProduct } from './product-records';

type Product = Pick<
  ContractedProduct,
  'productID' | 'identifier' | 'productName' | 'department' | 'phonesList' | 'productInfo'
>;

/** The first nine characters, in threes: "987 654 321". */
const inThrees = (line: string) => [0, 3, 6].map((at) => line.slice(at, at + 3)).join(' ');

/** One digit of area code in the capital's departments, two elsewhere: "(1)2345678". */
export function withAreaCode(department: string | undefined, number: string): string {
  if (!department || !number) return number;
  const digits = department === 'LIMA' || department === 'CALLAO' ? 1 : 2;
  return `(${number.slice(0, digits)})${number.slice(digits)}`;
}

const LINES = [9, 10, 11];
const WITH_LANDLINE = [2, 3, 4, 6, 13];

/** The line or service number by which the customer knows a product. */
export function selectedProductTitle(product: Product | null | undefined): string {
  if (!product) return '';
  const { productID, identifier, phonesList, department } = product;
  if (productID === 1)
    return phonesList?.[0] ? inThrees(phonesList[0].identifier) : 'Zelkoran Total';
  if (LINES.includes(productID)) return inThrees(identifier);
  return WITH_LANDLINE.includes(productID) ? withAreaCode(department, identifier) : identifier;
}

const BUNDLED: Readonly<Record<number, string>> = {
  13: ' Vazu',
  16: ' Dúo TV + Fijo',
  17: ' Ziz Idadavad',
  18: ' Ziz Idadavad + TV',
  19: ' Mono Fijo',
  20: ' Mono Internet',
  21: ' Mono TV',
};

/** Its name; of the bundle also what it is made of. */
export function selectedProductSubTitle(product: Product | null | undefined): string {
  if (product?.productID !== 1) return product?.productName ?? '';
  return `Zelkoran Total${BUNDLED[product.productInfo?.[0]?.productID ?? 0] ?? ''}`;
}
