import { CustomerModel } from '../../core/customer/customer.service';
import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { PreSaleResults } from '../pre-sale/pre-sale-results';
import { CustomerSearchReply, ScoringReply } from '../sale-replies';
import { getOriginProductType } from '../sale-requests';
import { NetworkFacts, networkFacts } from './network-facts';
import { KeyValue, OfferCatalogueRequest } from './offer-catalogue-request';

/** The customer and the product that a question is about, and what the sale has found out so far. */
export interface Question {
  product: SelectedProduct;
  customer: Pick<CustomerModel, 'documentType' | 'documentNumber'>;
  /** Results of the pre-sale run. Without them the catalogue gets neither network nor score. */
  results?: PreSaleResults | null;
}

interface Asked {
  /** "MIGRATION", which means plan changes, when left out. */
  catalogType?: string;
  /** Replaces `ELIGIBLE`, which asks for the offers that the customer may have. */
  additionalData?: KeyValue[] | null;
  /** Replaces the network facts that the catalogue type usually gets. */
  network?: Partial<NetworkFacts>;
}

const ELIGIBLE: KeyValue[] = [{ key: 'offerCatalogType', value: 'elegibles' }];

/** Asks for plans or add-ons for a home. For plans, the catalogue also gets the services that the address can have. */
export function homeQuery(question: Question, asked: Asked = {}): OfferCatalogueRequest {
  const { product, results } = question;
  const { catalogType = 'MIGRATION' } = asked;
  const isPlan = catalogType === 'MIGRATION';
  const reply = results?.responseServiceAvailability;
  const network =
    asked.network ?? (isPlan ? networkFacts(reply, { lowestOnly: true }) : firstNetwork(results));
  return {
    ...head(question),
    catalogType,
    product: { fija: homeFields(product) },
    ...(results && { serviceAvailability: network, ...customerFacts(results) }),
    ...withAdditionalData(isPlan, asked),
  };
}

/** Asks the same for a bundle, with its lines. */
export function bundleQuery(question: Question, asked: Asked = {}): OfferCatalogueRequest {
  const { product, results } = question;
  const reply = results?.responseServiceAvailability;
  const network = asked.network ?? networkFacts(reply, { lowestOnly: true, stopsEarly: true });
  const { subscriberCode, totalPlanRank } = product;
  return {
    ...head(question),
    catalogType: asked.catalogType ?? 'MIGRATION',
    product: {
      mobiles: (product.phonesList ?? []).map(lineFields),
      subscriberCode,
      totalPlanRank,
      fija: homeFields(product),
    },
    ...(results && { serviceAvailability: network, ...customerFacts(results) }),
    ...(asked.additionalData && { additionalData: asked.additionalData }),
  };
}

/** Asks for equipment or blocks of channels, and names those that the home has already. */
export function equipmentQuery(
  question: Question & { results: PreSaleResults },
  catalogType: 'EQUIPMENT' | 'ADDITIONAL',
): OfferCatalogueRequest {
  const { product, results } = question;
  const { identifier, productID, commercialInternetSpeed, internetTechnology, values } = product;
  const services = (kind: string) =>
    (product.subProducts ?? []).filter(({ productType }) => productType === kind);
  const isEquipment = catalogType === 'EQUIPMENT';
  const count = (kind: string, list: 'svaDecos' | 'svaRepeaters') =>
    services(kind).flatMap((service) => service[list] ?? []).length;
  return {
    ...head(question),
    catalogType,
    product: {
      fija: {
        identifierNumber: identifier,
        productID,
        commercialInternetSpeed,
        channelParams: isEquipment ? null : heldChannels(product),
        countSvaDeco: isEquipment ? count('cableTv', 'svaDecos') : null,
        countSvaRepeater: isEquipment ? count('broadband', 'svaRepeaters') : null,
        piValues: { internetTechnology, productOfferingId: values?.productOfferingId },
      },
    },
    serviceAvailability: firstNetwork(results),
    ...customerFacts(results),
  };
}

/** Channels that the home has on top of its plan. */
export const heldChannels = ({ subProducts = [] }: SelectedProduct) =>
  subProducts
    .filter(({ productType }) => productType === 'cableTv')
    .flatMap(({ svaChannels }) => svaChannels ?? [])
    .map(({ idBillingOffer, tryAndBuyModality }) => ({
      billingOfferId: idBillingOffer,
      tryAndBuyModality,
    }));

/** Asks for another plan for a line. The score is fixed: the catalogue grades the plans by the line's price. */
export function mobileQuery(
  line: ContractedProduct,
  currentPrice: string | number | undefined,
  offers: 'elegibles' | 'sugeridas' = 'elegibles',
): OfferCatalogueRequest {
  const { productPS, typeRent, subscriberCode, values, additionalData } = line;
  return {
    originProductType: 'MOVIL',
    catalogType: 'MIGRATION',
    product: {
      mobiles: [
        {
          ...lineFields(line),
          typeRent,
          productPriceWithTax: currentPrice,
          subscriberGroupValue: values?.codeGvs,
          productPS,
          subscriberCode,
          additionalData: [
            {
              key: 'PlanProduct',
              value: additionalData?.find(({ key }) => key === 'PlanProduct')?.value,
            },
          ],
        },
      ],
    },
    scoring: { creditScore: '2207', creditLimit: '150' },
    searchCustomer: NEW_CUSTOMER,
    additionalData: [{ key: 'offerCatalogType', value: offers }],
  };
}

const head = ({ product, customer: { documentType, documentNumber } }: Question) => ({
  documentType,
  documentNumber,
  originProductType: getOriginProductType(product),
});

function withAdditionalData(isPlan: boolean, { additionalData = isPlan ? ELIGIBLE : null }: Asked) {
  return additionalData ? { additionalData } : {};
}

/** Technology and speed from the first offers that name them; empty texts when no offer does. */
function firstNetwork(results?: PreSaleResults | null): Partial<NetworkFacts> {
  if (!results) return {};
  const reply = results.responseServiceAvailability;
  const facts = networkFacts(reply, { stopsEarly: true });
  return {
    networkTechnology: facts.networkTechnology ?? '',
    maxTheoricalSpeed: String(facts.maxTheoricalSpeed ?? ''),
  };
}

/** A home in the catalogue's fields. */
export function homeFields(product: SelectedProduct) {
  const { identifier, productID, commercialInternetSpeed, subscriberCode } = product;
  return {
    identifierNumber: identifier,
    productID,
    commercialInternetSpeed,
    subscriberCode,
    subproducts: (product.subProducts ?? []).map(({ productType, publicId, planRank }) => ({
      productType,
      publicId,
      planRank,
    })),
    piValues: getPiValues(product),
  };
}

function getPiValues({ productType, internetTechnology, values }: SelectedProduct) {
  const { id, ubigeo, productOfferingId } = values ?? {};
  return { productType, id, internetTechnology, ubigeo, productOfferingId };
}

export const lineFields = ({
  identifier,
  productID,
  productPS,
  subProducts,
  values,
}: ContractedProduct) => ({
  identifierNumber: identifier,
  productID,
  planRank: subProducts?.[0]?.planRank,
  productOfferingId: values?.productOfferingId,
  planIdBO: productPS,
});

const customerFacts = ({ scoreInfo, customerInformation }: PreSaleResults) => ({
  scoring: getScoringData(scoreInfo),
  searchCustomer: getSearchCustomerData(customerInformation),
});

export const getScoringData = (reply?: ScoringReply | null) => ({
  creditScore: reply?.scoring?.score,
  creditLimit: reply?.scoring?.limiteCredito,
});

const NEW_CUSTOMER = { customerTypeTitle: 'Residencial', customerSubTypeTitle: 'Nuevo' };

/** A customer whom the search does not know counts as a new one. */
export function getSearchCustomerData(reply?: CustomerSearchReply | null) {
  const list = reply?.SearchCustomerResponseData?.searchCustomerResultsList;
  const { customerTypeTitle, customerSubTypeTitle } =
    list?.searchCustomerResults?.[0]?.customerInfo ?? {};
  return {
    customerTypeTitle: customerTypeTitle ?? NEW_CUSTOMER.customerTypeTitle,
    customerSubTypeTitle: customerSubTypeTitle ?? NEW_CUSTOMER.customerSubTypeTitle,
  };
}
