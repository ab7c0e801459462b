import { ProductTypes } from './product-types';

const { FIJO, DUO_TV_FIJO, DUO_INTERNET_FIJO, TRIO, TRIO_JX, JX } = ProductTypes;
const WITH_LANDLINE: readonly number[] = [FIJO, DUO_TV_FIJO, DUO_INTERNET_FIJO, TRIO, TRIO_JX];

/** True for kinds whose number is that of a landline. */
export const hasLandline = (kind: number) => WITH_LANDLINE.includes(kind);

/** Length of the area code: one digit in Lima and Callao, two elsewhere. */
export const areaDigits = (department: string) =>
  department === 'LIMA' || department === 'CALLAO' ? 1 : 2;

/** "(1)2345678"; a number whose department is unknown stays as it is. */
export function formatAreaCodeIdentifier(
  department: string | undefined,
  identifier: string,
): string {
  if (!department || !identifier) return identifier;
  const digits = areaDigits(department);
  return `(${identifier.slice(0, digits)})${identifier.slice(digits)}`;
}

/** The same for a product. Products without a landline have a service number, which stays as it is. */
export const formatFixedLineIdentifier = (
  department: string | undefined,
  identifier: string,
  kind: number,
) => (hasLandline(kind) ? formatAreaCodeIdentifier(department, identifier) : identifier);

/** The number without its area code; with `numberPart` false, the area code alone: "(1)". */
export function splitAreaCode(
  product: { productID: number; department?: string; identifier: string } | null | undefined,
  numberPart = true,
): string | undefined {
  if (!product) return undefined;
  const { productID, department, identifier } = product;
  const isPhone = productID === JX || hasLandline(productID);
  if (!isPhone || !department || !identifier) return numberPart ? identifier : '';
  const digits = areaDigits(department);
  return numberPart ? identifier.slice(digits) : `(${identifier.slice(0, digits)})`;
}
