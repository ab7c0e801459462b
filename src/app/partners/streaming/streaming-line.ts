import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';

/** What a line counts as for streaming: one with television and internet is a TV line. */
export type StreamingLine = 'TV' | 'BAF' | 'MOBILE';

const { JX, TRIO, DUO_TV_FIJO, DUO_TV_INTERNET, TV } = ProductTypes;
const { DUO_INTERNET_FIJO, INTERNET_ROUTER, INTERNET_KETU, POSTPAGO } = ProductTypes;

const LINES: readonly (readonly [StreamingLine, readonly number[]])[] = [
  ['TV', [JX, TRIO, DUO_TV_FIJO, DUO_TV_INTERNET, TV]],
  ['BAF', [DUO_INTERNET_FIJO, INTERNET_ROUTER, INTERNET_KETU]],
  ['MOBILE', [POSTPAGO]],
];

/** Nothing for lines to which the service is not sold. */
export const getTypeOfProduct = (product?: { productID: number } | null): StreamingLine | null =>
  LINES.find(([, kinds]) => kinds.includes(product?.productID ?? 0))?.[0] ?? null;

const SERVICES = {
  TV: { productType: 'cableTv', subscriber: 'SUBSCRIBER_ID_CABLETV' },
  BAF: { productType: 'broadband', subscriber: 'SUBSCRIBER_ID_BROADBAND' },
  MOBILE: { productType: 'mobile', subscriber: 'SUBSCRIBER_ID_MOBILE' },
};

/** The service by which the account back end knows a line. */
function serviceOf(product: SelectedProduct): { publicId: string; subscriber: string } {
  const find = (line: StreamingLine) =>
    product.subProducts?.find(({ productType }) => productType === SERVICES[line].productType);
  const line = getTypeOfProduct(product);
  if (!line) return { publicId: '', subscriber: 'SUBSCRIBER_ID_LANDLINE' };
  // some bundles have no television
  const named = line === 'TV' && !find('TV') ? 'BAF' : line;
  return { publicId: find(named)?.publicId ?? '', subscriber: SERVICES[named].subscriber };
}

export const getPublicId = (product: SelectedProduct) => serviceOf(product).publicId;

export const getSuscriberId = (product: SelectedProduct) =>
  product.additionalData?.find(({ key }) => key === serviceOf(product).subscriber)?.value ?? '';

type Who = Pick<CustomerModel, 'documentType' | 'documentNumber'>;

/** The name of the customer's account for this line. */
export const getAlias = ({ documentType, documentNumber }: Who, product: SelectedProduct) =>
  [documentType, documentNumber, getPublicId(product)].join('-');
