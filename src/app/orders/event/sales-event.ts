import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct, isMobileProduct } from '../../core/products/product-types';
import { CustomerSearchReply, InventoryProduct, ScoringReply } from '../sale-replies';
import { nationalIdType } from '../sale-requests';
import { SalesAction } from './sales-action';

export interface SalesPair {
  key: string;
  value: string | number | boolean | null | undefined;
}

/** The code of a sale, its customer and its product. */
export interface Sale {
  salesId: string | undefined;
  customer: CustomerModel;
  product: SelectedProduct;
}

/** One service that the sale changes. */
export interface SoldService {
  name: '' | 'LINEA FIJA' | 'MOBILE' | 'MOBILE2' | 'LINEA PREPAGO';
  action: SalesAction;
  /** The service as the inventory has it. */
  product: InventoryProduct | undefined;
  /** Offerings that the service gets, as the catalogue sent them. */
  offerings?: readonly unknown[];
  serviceAvailability?: unknown;
  delivery?: object;
  /** True for an add-on, which comes on top of the plan. */
  isAddOn?: boolean;
  autoResumeDate?: string | null;
  initialDateForSuspension?: string | null;
  /** "Observaciones de suspension" */
  note?: string;
  more?: readonly SalesPair[];
}

/** Values that differ between the flows that order a sale. */
export interface SaleDetails {
  createdAt: string;
  services: readonly SoldService[];
  /** A list is sent as it is: one flow sends the value twice. */
  isTechnologyChanged: boolean | readonly boolean[];
  /** Type of the product, where it does not follow from its kind. */
  productType?: 'JX' | 'WIRELESS' | 'WIRELINE';
  channel?: 'CC' | 'DLC';
  aplicationOrigin?: 'APPAUTOGESTION' | 'VISOR' | 'DUROVAZADAVUVI';
  /** Score that the pre-sale run has found. */
  score?: ScoringReply | null;
  contacts?: readonly { mediumType: string; characteristic: object }[];
  more?: readonly SalesPair[];
}

export type SalesTransactionEvent = ReturnType<typeof salesEvent>;

/**
 * Builds the order of a sale. `details` holds the values of the flow that sells: the sales back end expects different
 * ones from each flow. Fails when a service or an offering is missing: such an order must not be sent.
 */
export function salesEvent(details: SaleDetails, { salesId, customer, product }: Sale) {
  const { services, more = [], contacts = [] } = details;
  const isComplete = services.every(
    (s) => s.product && !s.offerings?.some((offering) => !offering),
  );
  if (!salesId || !services.length || !isComplete)
    throw new Error('The sale lacks its code, its product or its offering.');
  return {
    salesId,
    id: null,
    name: null,
    description: null,
    priority: null,
    type: null,
    channel: { ...CHANNEL, id: details.channel ?? 'CC' },
    agent: AGENT,
    productType: details.productType ?? productType(product),
    commercialOperation: services.map((service, i) => operation(service, `${salesId}-${i + 1}`)),
    estimatedRevenue: {},
    paymenType: {},
    prospectContact: contacts,
    relatedParty: [relatedParty(customer, product, details.score)],
    saleCreationDate: details.createdAt,
    status: 'VALIDADO',
    statusChangeDate: null,
    statusChangeReason: null,
    audioStatus: null,
    identityValidations: [],
    audioUrl: null,
    validFor: {},
    additionalData: [
      { key: 'ISCAMPAING', value: false },
      ...[details.isTechnologyChanged]
        .flat()
        .map((value) => ({ key: 'IS_NETWORK_TECHNOLOGY_CHANGED', value })),
      { key: 'aplicationOrigin', value: details.aplicationOrigin ?? 'APPAUTOGESTION' },
      { key: 'flowSale', value: 'Remoto' },
      ...more,
    ] as SalesPair[],
  };
}

/** Type of the first customer that the search has found; empty values when it has found none. */
export function customerTypePairs(found: CustomerSearchReply | null | undefined): SalesPair[] {
  const results = found?.SearchCustomerResponseData?.searchCustomerResultsList;
  const { customerTypeCode = '', customerSubTypeCode = '' } =
    results?.searchCustomerResults?.[0]?.customerInfo ?? {};
  return [
    { key: 'customerTypeCode', value: customerTypeCode },
    { key: 'customerSubTypeCode', value: customerSubTypeCode },
  ];
}

const CHANNEL = {
  href: null,
  name: null,
  storeId: '88009002',
  dealerId: '88009',
  storeName: null,
};

/** The back end requires a seller. This one stands for the app. */
const AGENT = {
  id: '1',
  href: null,
  fullName: 'Tobrin Quessadel',
  firstName: 'Tobrin',
  lastName: 'Quessadel',
  customerId: null,
  role: null,
  accountId: null,
  billingArragmentId: null,
  nationalID: null,
  nationalIDType: null,
  score: {},
};

const productType = (product: SelectedProduct) =>
  isBundleProduct(product) ? 'JX' : isMobileProduct(product) ? 'WIRELESS' : 'WIRELINE';

function operation(service: SoldService, id: string) {
  const { name, action, isAddOn = false } = service;
  return {
    id,
    name,
    action: action.action,
    reason: action.reason,
    serviceAvailability: service.serviceAvailability ?? {},
    portability: {},
    workOrDeliveryType: service.delivery ?? {},
    product: service.product,
    productOfferings: service.offerings ?? [],
    deviceOffering: [],
    additionalData: [
      { key: 'REASONTEXT', value: action.ReasonText },
      { key: 'REASONCODE', value: action.ReasonCode },
      { key: 'autoResumeDate', value: service.autoResumeDate ?? null },
      { key: 'initialDateForSuspension', value: service.initialDateForSuspension ?? null },
      { key: 'CAPL', value: 'false' },
      { key: 'CAEQ', value: 'false' },
      { key: 'CASI', value: 'false' },
      { key: 'ALTA', value: String(isAddOn) },
      { key: 'ADD', value: String(isAddOn) },
      { key: 'Observaciones de suspension', value: service.note ?? '' },
      ...(service.more ?? []),
    ] as SalesPair[],
  };
}

function relatedParty(
  customer: CustomerModel,
  product: SelectedProduct,
  reply?: ScoringReply | null,
) {
  const { values, subscriberCode, accountCode } = product;
  return {
    id: values?.relatedPartyId,
    href: values?.relatedPartyHref,
    fullName: values?.relatedPartyFullName,
    firstName: customer.firstName,
    lastName: customer.lastName,
    nationalId: customer.documentNumber,
    nationalIdType: nationalIdType(customer),
    customerId: subscriberCode,
    role: 'customer',
    accountId: accountCode,
    billingArragmentId: values?.billingArrangementId,
    score: score(reply),
  };
}

function score(reply?: ScoringReply | null) {
  const scoring = reply?.scoring;
  if (!scoring) return {};
  return {
    scoreId: reply.idConsultaScoring,
    score: scoring.score,
    MessageScore: scoring.mensajeScore,
    numberLinesScore: scoring.cantidadLineas,
    restrictionsScore: scoring.restricciones,
    actionScore: scoring.accion,
    financingCapacity: scoring.capacidadFinanciamiento,
    purchaseLimit: scoring.limiteCredito,
    limiteCredito: scoring.limiteCredito,
  };
}
