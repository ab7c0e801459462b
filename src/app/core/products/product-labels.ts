import { formatFixedLineIdentifier } from './fixed-line';
import { ContractedProduct } from './product-records';

type Product = Pick<
  ContractedProduct,
  'productID' | 'identifier' | 'productName' | 'department' | 'phonesList' | 'productInfo'
>;

/** Groups a line's digits, also while they are typed: "987 654 321". */
export const inThrees = (line: string) => line.replace(/\s/g, '').replace(/\d{3}/g, '$& ').trim();

/** Groups the digits of mobile numbers in a text: "987 654 321", never broken between lines. Other numbers stay. */
export const spaceLines = (text: string) =>
  text.replace(/\b9\d{8}\b/g, (line) => inThrees(line).replaceAll(' ', '\u00a0'));

const LINES = [9, 10, 11, 12];

/** The line or service number by which the customer knows a product. */
export function selectedProductTitle(product: Product | null | undefined): string {
  if (!product) return '';
  const { productID, identifier, phonesList, department } = product;
  if (productID === 1)
    return phonesList?.[0] ? inThrees(phonesList[0].identifier) : 'Zelkoran Total';
  if (LINES.includes(productID)) return inThrees(identifier);
  return formatFixedLineIdentifier(department, identifier, productID);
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

/** The product's name; of the bundle also the kind of its home service. */
export function selectedProductSubTitle(product: Product | null | undefined): string {
  if (product?.productID !== 1) return product?.productName ?? '';
  return `Zelkoran Total${BUNDLED[product.productInfo?.[0]?.productID ?? 0] ?? ''}`;
}
