import { NetworkFacts } from './network-facts';

export interface KeyValue {
  key: string;
  value: unknown;
}

/** Asks the offer catalogue what a customer may buy for a product, or change it for. */
export interface OfferCatalogueRequest {
  documentType?: string;
  documentNumber?: string;
  originProductType: 'JX' | 'MOVIL' | 'HOGAR';
  /** "MIGRATION", "EQUIPMENT", "ADDITIONAL" and others. */
  catalogType?: string;
  product: unknown;
  serviceAvailability?: { [K in keyof NetworkFacts]?: NetworkFacts[K] | null } | null;
  scoring?: { creditScore?: string; creditLimit?: string };
  searchCustomer?: { customerTypeTitle: string; customerSubTypeTitle: string };
  additionalData?: KeyValue[] | null;
}

/** Asks which plan is left after the customer cancels part of the services. */
export type PartialDetailRequest = Omit<
  OfferCatalogueRequest,
  'documentType' | 'documentNumber' | 'originProductType' | 'catalogType' | 'additionalData'
> & { plan: 'MOVIL' | 'DUO' | 'MONO' };
