import { CustomerModel } from '../../core/customer/customer.service';
import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';

/** Kind of line for streaming: one with television and internet is a TV line. */
export type StreamingLine = 'TV' | 'BAF' | 'MOBILE';

const { JX, TRIO, DUO_TV_FIJO, DUO_TV_INTERNET, TV } = ProductTypes;
const { DUO_INTERNET_FIJO, INTERNET_ROUTER, INTERNET_KETU, POSTPAGO } = ProductTypes;

const LINES: readonly (readonly [StreamingLine, readonly number[]])[] = [
  ['TV', [JX, TRIO, DUO_TV_FIJO, DUO_TV_INTERNET, TV]],
  ['BAF', [DUO_INTERNET_FIJO, INTERNET_ROUTER, INTERNET_KETU]],
  ['MOBILE', [POSTPAGO]],
];

/**
 * Kind of line for its sale, its account and the texts; null for lines to which streaming is not sold. A bundle
 * without television counts by its internet.
 */
export function getTypeOfProduct(product?: Line | null): StreamingLine | null {
  const line = LINES.find(([, kinds]) => kinds.includes(product?.productID ?? 0))?.[0] ?? null;
  const services = product?.subProducts ?? [];
  const hasNoTv = services.length && !services.some(({ productType }) => productType === 'cableTv');
  return line === 'TV' && hasNoTv ? 'BAF' : line;
}

/** True for a product with an address to sell for. Mobile lines have none. */
export const canBuyStreaming = (product: ContractedProduct & { placeInstallID?: string }) =>
  !!getTypeOfProduct(product) && !!(product.placeInstallID ?? product.values?.placeInstallID);

type Line = Pick<SelectedProduct, 'productID'> & Partial<Pick<SelectedProduct, 'subProducts'>>;

const SERVICES = {
  TV: { productType: 'cableTv', subscriber: 'SUBSCRIBER_ID_CABLETV' },
  BAF: { productType: 'broadband', subscriber: 'SUBSCRIBER_ID_BROADBAND' },
  MOBILE: { productType: 'mobile', subscriber: 'SUBSCRIBER_ID_MOBILE' },
};

/** Service by which the account back end knows a line. */
function serviceOf(product: SelectedProduct): { publicId: string; subscriber: string } {
  const line = getTypeOfProduct(product);
  if (!line) return { publicId: '', subscriber: 'SUBSCRIBER_ID_LANDLINE' };
  const { productType: kind, subscriber } = SERVICES[line];
  const service = product.subProducts?.find(({ productType }) => productType === kind);
  return { publicId: service?.publicId ?? '', subscriber };
}

export const getPublicId = (product: SelectedProduct) => serviceOf(product).publicId;

export const getSuscriberId = (product: SelectedProduct) =>
  product.additionalData?.find(({ key }) => key === serviceOf(product).subscriber)?.value ?? '';

type CustomerDocument = Pick<CustomerModel, 'documentType' | 'documentNumber'>;

/** Alias of the customer's account for this line. */
export const getAlias = (
  { documentType, documentNumber }: CustomerDocument,
  product: SelectedProduct,
) => [documentType, documentNumber, getPublicId(product)].join('-');
