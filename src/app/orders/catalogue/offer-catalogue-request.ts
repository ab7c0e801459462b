import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct, SubProduct } from '../../core/products/product-records';
import { CustomerSearchReply, ScoringReply } from '../sale-replies';
import { getOriginProductType } from '../sale-requests';

interface KeyValue {
  key: string;
  value: string;
}

/** Asks the offer catalogue what a customer may change a product for. */
export interface OfferCatalogueRequest {
  documentType?: string;
  documentNumber?: string;
  originProductType: 'JX' | 'MOVIL' | 'HOGAR';
  /** "MIGRATION", "EQUIPMENT", "ADDITIONAL" and others. */
  catalogType: string;
  product: unknown;
  additionalData?: KeyValue[] | null;
  scoring?: { creditScore?: string; creditLimit?: string };
  serviceAvailability?: unknown;
  searchCustomer?: { customerTypeTitle: string; customerSubTypeTitle: string };
}

/** Asks which plan is left when part of the services goes. */
export type PartialDetailRequest = Omit<
  OfferCatalogueRequest,
  'documentType' | 'documentNumber' | 'originProductType' | 'catalogType' | 'additionalData'
> & { plan: 'MOVIL' | 'DUO' | 'MONO' };

type Customer = Pick<CustomerModel, 'documentType' | 'documentNumber'>;

/** What the flow has found out about the customer and the address, as it came. */
export interface MigrationFacts {
  serviceAvailability?: unknown;
  scoring?: ScoringReply | null;
  customerSearch?: CustomerSearchReply | null;
  catalogType?: string;
  /** In place of the home form of the product. */
  product?: unknown;
}

export function migrationRequest(
  product: SelectedProduct,
  { documentType, documentNumber }: Customer,
  facts: MigrationFacts,
): OfferCatalogueRequest {
  const { scoring, serviceAvailability, customerSearch } = facts;
  return {
    documentType,
    documentNumber,
    originProductType: getOriginProductType(product),
    catalogType: facts.catalogType ?? 'MIGRATION',
    product: facts.product ?? getProductData(product),
    additionalData: [{ key: 'offerCatalogType', value: 'elegibles' }],
    ...(scoring && { scoring: getScoringData(scoring) }),
    ...(!!serviceAvailability && { serviceAvailability }),
    ...(customerSearch && { searchCustomer: getSearchCustomerData(customerSearch) }),
  };
}

/** The short form, by number and back office. */
export function getOfferAzureRequest(
  product: Pick<SelectedProduct, 'productID' | 'identifier' | 'originSystem'>,
  { documentType, documentNumber }: Customer,
  catalogType = 'EQUIPMENT',
): OfferCatalogueRequest {
  const { identifier: number, originSystem } = product;
  return {
    documentType,
    documentNumber,
    originProductType: getOriginProductType(product),
    catalogType,
    product: { home: { number, originSystem } },
  };
}

export function getProductData(product: SelectedProduct) {
  const { identifier, commercialInternetSpeed, productID, subscriberCode } = product;
  const subproduct = ({ productType, publicId, planRank }: SubProduct) => ({
    productType,
    publicId,
    planRank,
  });
  return {
    fija: {
      identifierNumber: identifier,
      commercialInternetSpeed,
      productID,
      subscriberCode,
      subproducts: (product.subProducts ?? []).map(subproduct),
      piValues: getPiValues(product),
    },
  };
}

export function getPiValues({ productType, internetTechnology, values }: SelectedProduct) {
  const { id, ubigeo, productOfferingId } = values ?? {};
  return { productType, id, internetTechnology, ubigeo, productOfferingId };
}

export const getScoringData = ({ scoring }: ScoringReply) => ({
  creditScore: scoring?.score,
  creditLimit: scoring?.limiteCredito,
});

/** A customer whom the search does not know counts as a new one. */
export function getSearchCustomerData(reply: CustomerSearchReply) {
  const list = reply.SearchCustomerResponseData?.searchCustomerResultsList;
  const { customerTypeTitle = 'Residencial', customerSubTypeTitle = 'Nuevo' } =
    list?.searchCustomerResults?.[0]?.customerInfo ?? {};
  return { customerTypeTitle, customerSubTypeTitle };
}
