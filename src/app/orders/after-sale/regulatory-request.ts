import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { getOriginProductType } from '../sale-requests';
import { getProductTechLabel } from './tech-label';

/** Record of a purchase, a change, a suspension or a cancellation, for the regulator. */
export interface RegulatoryRequest {
  transactionType: 'SUSPENSION' | 'BAJA' | 'MIGRATION' | 'PURCHASE';
  /** Says whether a cancellation ends some of the services or all. */
  bajaType?: 'PARTIAL' | 'TOTAL';
  /** Kind of sale: a plan change or a package. */
  offerType?: 'CAPL' | 'PACKAGE';
  documentType: string;
  documentNumber?: string;
  customerFirstName?: string | null;
  customerLastName?: string | null;
  originSystem?: string;
  originProductType: string;
  productID: number;
  productPS?: string;
  identifierNumber?: string;
  subscriberCode?: string;
  province?: string;
  motiveId?: number;
  /** When the customer accepted the terms; null when the flow does not ask for that. */
  acceptanceContractDate?: string | null;
  contactEmail?: string;
  email?: string;
  contactPhone?: string;
  initSuspensionDate?: string;
  endSuspensionDate?: string;
  reconnectionDate?: string;
  internetSpeed?: string | number;
  /** The bundle's lines. */
  mobilesJX?: { phone: string }[];
  visorProductType?: string;
  piValues?: { name?: string; publicId?: string; cycleBilling?: string | number };
  destiny?: { offerCodePS: string; name: string; totalPriceWithTax?: string };
  additionalData?: { key: string; value: string }[];
}

/** Builds the record from the customer and the product; `filed` adds the fields of one kind of request. */
export function regulatoryRequest(
  customer: CustomerModel,
  product: SelectedProduct,
  filed: Pick<RegulatoryRequest, 'transactionType'> & Partial<RegulatoryRequest>,
): RegulatoryRequest {
  return {
    documentType: customer.documentType,
    documentNumber: customer.documentNumber,
    customerFirstName: customer.firstName,
    customerLastName: customer.lastName,
    originSystem: product.originSystem,
    originProductType: getOriginProductType(product),
    productID: product.productID,
    identifierNumber: product.identifier,
    ...filed,
  };
}

/** "Trio" of "Fija - Trio". */
export const getVisorProductType = (kind: number) =>
  getProductTechLabel(kind)?.split('-')[1].trim();

/** Fields that only the record of a plan change has: the reason, the consent, and the new plan. */
export interface PlanChangeData {
  motiveId: number;
  acceptanceContractDate: string | null;
  email: string;
  destinyCodePS: string;
  destinyName: string;
}

export function buildMigrationRegulatoryRequest(
  data: PlanChangeData,
  customer: CustomerModel,
  product: SelectedProduct,
): RegulatoryRequest {
  const { name, publicId, cycleBilling } = product.values ?? {};
  return regulatoryRequest(customer, product, {
    transactionType: 'MIGRATION',
    offerType: 'CAPL',
    productPS: String(product.productPS ?? ''),
    motiveId: data.motiveId,
    acceptanceContractDate: data.acceptanceContractDate,
    contactEmail: data.email,
    visorProductType: getVisorProductType(product.productID),
    piValues: { name, publicId, cycleBilling },
    destiny: { offerCodePS: data.destinyCodePS, name: data.destinyName },
  });
}
