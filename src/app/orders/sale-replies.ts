import { CatalogueOffer } from './catalogue/catalogue-offer';
import { FoundAddress } from './site-address';

export interface ScoringReply {
  /** Null when the customer has no credit score. */
  idConsultaScoring?: string | null;
  scoring?: {
    score?: string;
    limiteCredito?: string;
    accion?: string;
    cantidadLineas?: string;
    capacidadFinanciamiento?: string;
    mensajeScore?: string;
    restricciones?: unknown;
  } | null;
}

export interface CustomerSearchResult {
  customerInfo?: {
    customerTypeTitle?: string;
    customerSubTypeTitle?: string;
    customerTypeCode?: string;
    customerSubTypeCode?: string;
  };
  userIndividualInfo?: { individualName?: { givenNames?: string; familyNames?: string } };
}

export interface CustomerSearchReply {
  SearchCustomerResponseData?: {
    searchCustomerResultsList?: { searchCustomerResults?: CustomerSearchResult[] };
  };
}

export interface AddressSearchReply {
  Addresses?: FoundAddress[];
}

/** One product of the customer as the sales back ends know it. Orders send it back as it came. */
export interface InventoryProduct {
  id: string | number;
  publicId?: string;
  name?: string;
  characteristic?: { '@type'?: string; [field: string]: unknown }[];
  productRelationship?: {
    product: { id: string; productType?: string; [field: string]: unknown };
  }[];
  [field: string]: unknown;
}

/** The operator's own record of an offer. Orders send it back as it came. */
export interface Offering {
  id: string | number;
  name?: string;
  productSpecification?: { id: string | number; [field: string]: unknown }[];
  productOfferingPrice?: {
    id: string | number;
    additionalData?: { key: string; value: string }[];
    [field: string]: unknown;
  }[];
  [field: string]: unknown;
}

export interface CatalogueReply {
  offerList?: CatalogueOffer[] | null;
  /** A text in most replies. */
  offeringsApiResponse?: string | Offering[] | null;
  customerProductInfo?: { productName?: string; productPrice?: string | number } | null;
}

/** The plan that is left after the customer cancels part of the services. */
export interface PartialDetailReply {
  offer?: CatalogueOffer;
  offeringsApiResponse?: string | Offering[] | null;
}

/** Offers that may be asked for when the catalogue has none. */
export interface RestrictedOffers {
  offers?: {
    id: string;
    name: string;
    type?: string;
    amount?: string | number;
    productType?: string;
    imageURL?: string;
    bonos?: unknown[];
  }[];
}

export interface ProductHeaderReply {
  RetrieveProductHeaderResponse_data?: {
    productHeader?: { _productOffering?: { id?: string; name?: string } };
  };
}

/** Amount that the customer pays for leaving a plan early. */
export interface Penalty {
  totalAmount?: { amount?: number };
}
