import { QueryValues } from '../core/api/query';

export type ClientOrdersForm = 'hogar' | 'jx' | 'qost';

export interface ClientOrdersRequest {
  originSystem: string;
  originProductType: string;
  productID: number;
  identifierNumber: string;
  mobilesJX: string[];
  productType?: string;
  publicId?: string;
}

/** Query for a product's orders, in the form of its back office. */
export function clientOrdersQuery(
  request: ClientOrdersRequest,
  form: ClientOrdersForm,
): QueryValues {
  const { originSystem, originProductType, productID, identifierNumber, ...rest } = request;
  const { mobilesJX, productType, publicId } = rest;
  const base = Object.entries({ originSystem, originProductType, productID });
  const identifier = ['identifierNumber', identifierNumber] as const;
  const mobiles = ['mobilesJX', mobilesJX] as const;
  if (form === 'hogar') return [...base, identifier];
  if (form === 'jx') return [...base, mobiles, identifier];
  const isBundle = originProductType === 'JX';
  return [
    ...base,
    ...(isBundle ? [mobiles] : []), // this back office wants the lines twice
    identifier,
    ['mobilesJX', isBundle ? mobilesJX : ''],
    ['productType', productType],
    ['publicId', publicId],
  ];
}
