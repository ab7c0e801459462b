import { CustomerModel } from '../customer/customer.service';
import { SelectedProduct } from '../products/product-records';
import { isBundleProduct, isMobileProduct, OriginSystems } from '../products/product-types';

/** Form of the query for orders in flight. */
export type RestrictionsQueryKind = 'home' | 'jx' | 'qost' | 'traffic' | 'other' | 'sva';

export interface RestrictionsRequest {
  type: RestrictionsQueryKind;
  request: {
    documentType: string;
    documentNumber?: string;
    originSystem?: string;
    originProductType: 'JX' | 'MOVIL' | 'HOGAR';
    transactionType: string;
    productID: number;
    productType: string;
    publicId: string;
    identifierNumber: string;
    /** Mobile lines of the bundle, joined by ",". */
    mobilesJX: string;
    restrictions: string;
    searchOrder: { fromDB: boolean; fromService: boolean; types: string };
  };
}

export interface PendingOrder {
  /** 1 suspension, 2 cancellation, 3 plan change, 4 and 5 other listed orders. */
  type: number;
  /** "ALTA SVAS" for an add-on that a customer has bought. */
  typeDesc?: string;
  uniqueCode?: string;
  offerName?: string;
  origin?: string;
  /** Day of the request, as the customer reads it. */
  requestDate?: string;
  /** New plan, where a change was sold in this billing cycle. */
  planName?: string;
}

export interface RestrictionsReply {
  /** Orders in flight. The first one decides. */
  orders?: PendingOrder[];
  overdueReceiptsHogar?: number;
  overdueReceipts?: number;
  overdueReceiptsJX?: number;
  /** Days for which the service can still be suspended this year. Only services without internet have it. */
  body?: { suspensionAvailableDays?: number };
}

/** Whether a product may take a new order, and the reason if not. */
export interface OrderDebtValidation {
  /** 0 when no order is in flight, 99 for one of another kind. */
  pendingType: number;
  /** "pending_…"; empty when nothing is pending. Stoppers choose their texts by it. */
  pendingTypeDesc: string;
  uniqueCode: string;
  deuda: boolean;
  origin: string;
  productName: string;
}

/** Kinds of orders to look for; other transaction types look for all. */
const LISTED_ORDERS: Readonly<Record<string, string>> = {
  other: 'SUSPENSION,MIGRATION,BAJA,OTHER',
  otherSva: 'SUSPENSION,MIGRATION,BAJA,ALTA_SVAS,OTHER',
};

/** `isTraffic`: the request is about the line's records and services, not a sale. */
export function buildRestrictionRequest(
  product: SelectedProduct,
  customer: Pick<CustomerModel, 'documentType' | 'documentNumber'>,
  transactionType: string,
  isTraffic = false,
): RestrictionsRequest {
  const types = LISTED_ORDERS[transactionType] ?? '';
  const isQost = product.originSystem === OriginSystems.QOST;
  const isBundle = isBundleProduct(product);
  const ownKind = isQost ? 'qost' : isBundle ? 'jx' : 'home';
  const type = types ? 'other' : isTraffic ? 'traffic' : ownKind;
  const service = type === 'qost' || type === 'other' ? product.subProducts?.[0] : undefined;
  const lines = isBundle ? (product.phonesList ?? []) : [];
  return {
    type,
    request: {
      documentType: customer.documentType,
      documentNumber: customer.documentNumber,
      originSystem: product.originSystem,
      originProductType: isBundle ? 'JX' : isMobileProduct(product) ? 'MOVIL' : 'HOGAR',
      transactionType,
      productID: product.productID,
      productType: service?.productType ?? '',
      publicId: service?.publicId ?? '',
      identifierNumber: product.identifier,
      mobilesJX: lines.map(({ identifier }) => identifier).join(),
      restrictions: 'orderinprogress',
      searchOrder: { fromDB: true, fromService: type !== 'traffic', types },
    },
  };
}

/** True when the product cannot take a new order: one is in flight, or a bill is overdue. */
export function isBlocked({
  orders,
  overdueReceiptsHogar,
  overdueReceipts,
  overdueReceiptsJX,
}: RestrictionsReply): boolean {
  const overdue = [overdueReceiptsHogar, overdueReceipts, overdueReceiptsJX];
  return !!orders?.length || overdue.some((count) => Number(count) > 0);
}

const DESCRIPTIONS = ['', 'pending_suspension', 'pending_baja', 'pending_migracion'];

/** An order in flight is named as the reason, even when a bill is overdue, too. */
export function mapRestrictionResult(reply: RestrictionsReply): OrderDebtValidation {
  const { orders: [order] = [], overdueReceiptsHogar, overdueReceipts, overdueReceiptsJX } = reply;
  const deuda = (overdueReceiptsHogar || overdueReceipts || overdueReceiptsJX || 0) > 0;
  const type = Number(order?.type);
  return {
    pendingType: !order ? 0 : type >= 1 && type <= 5 ? type : 99,
    pendingTypeDesc: order ? DESCRIPTIONS[type] || 'pending_process' : deuda ? 'pending_debt' : '',
    uniqueCode: order?.uniqueCode || '0',
    deuda,
    origin: order?.origin ?? '',
    productName: order?.offerName ?? '',
  };
}
