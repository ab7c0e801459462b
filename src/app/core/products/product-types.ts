/** The kinds of product, as a product's `productID` holds them. There is no kind 15. */
export const ProductTypes = {
  /** The bundle "Zelkoran Total" as a whole. */
  JX: 1,
  TRIO: 2,
  DUO_TV_FIJO: 3,
  DUO_INTERNET_FIJO: 4,
  DUO_TV_INTERNET: 5,
  FIJO: 6,
  INTERNET_ROUTER: 7,
  TV: 8,
  POSTPAGO: 9,
  RODIVED: 10,
  PREPAGO: 11,
  POSTPAGO_JX: 12,
  TRIO_JX: 13,
  INTERNET_KETU: 14,
  DUO_TV_FIJO_JX: 16,
  DUO_INTERNET_FIJO_JX: 17,
  DUO_TV_INTERNET_JX: 18,
  FIJO_JX: 19,
  INTERNET_JX: 20,
  TV_JX: 21,
} as const;

/** The back-office systems that products come from. */
export const OriginSystems = { QOST: 'QOST', KETU: 'KETU' } as const;

/** Value of `values.indicatorJX` for products that belong to the bundle. */
export const BundleMemberFlag = 'Y';

type WithKind = { productID: number } | null | undefined;

const isOneOf = (kinds: readonly number[]) => (product: WithKind) =>
  !!product && kinds.includes(product.productID);

const { POSTPAGO, RODIVED, PREPAGO, POSTPAGO_JX, JX, TRIO, TRIO_JX } = ProductTypes;
const { INTERNET_KETU, INTERNET_ROUTER, DUO_INTERNET_FIJO, DUO_TV_INTERNET } = ProductTypes;

export const isMobileProduct = isOneOf([POSTPAGO, RODIVED, PREPAGO, POSTPAGO_JX]);
/** Lines without a bill: they top up. */
export const isPrepaidProduct = isOneOf([RODIVED, PREPAGO]);
export const isBundleProduct = isOneOf([JX]);
/** The bundle, or a part of it that is listed by itself. */
export const isOfBundle = isOneOf([JX, POSTPAGO_JX, TRIO_JX]);

export const hasInternet = isOneOf([
  INTERNET_KETU,
  INTERNET_ROUTER,
  DUO_INTERNET_FIJO,
  DUO_TV_INTERNET,
  TRIO,
  JX,
]);

interface WithOrigin {
  originSystem?: string;
}

export const isQostInternetProduct = (product: { productID: number } & WithOrigin) =>
  hasInternet(product) && product.originSystem === OriginSystems.QOST;

/** True for a bundle whose home service is not a trio. */
export const isBundleWithOtherProducts = (product: {
  productID: number;
  productInfo?: readonly { productID: number }[];
}) => isBundleProduct(product) && !!product.productInfo?.some((p) => p.productID !== TRIO_JX);

/** The product's back office, as analytics name it. */
export const getOriginSystem = (product: WithOrigin | null | undefined) =>
  product?.originSystem || 'sin origen';

/** True while a service is suspended: for unpaid bills, a lost phone, or at the customer's wish. */
export const isSuspended = ({ status }: { status?: string }): boolean => status === 'suspended';
