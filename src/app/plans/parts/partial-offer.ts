import { SelectedProduct } from '../../core/products/product-records';
import { ProductTypes } from '../../core/products/product-types';
import {
  CustomerSearchReply,
  getScoringData,
  getSearchCustomerData,
  ScoringReply,
} from '../../orders/catalogue/offer-catalogue-request';

/** The plan that stays when a part of a home or of the bundle goes. */
export interface PartialOfferReply {
  offer?: {
    offeringId?: string | number;
    productName?: string;
    /** Soles a month. */
    productPriceWithTax?: string | number;
    moreDetails?: { cantidadInternet?: string | number; productOfferingIdJX?: string };
  };
  /** JSON text: what an order sends of it. */
  offeringsApiResponse?: string;
}

interface Facts {
  scoring: ScoringReply;
  customerSearch: CustomerSearchReply;
  /** Of the address; for home plans. */
  network?: { networkTechnology?: string; maxTheoricalSpeed?: string | number };
}

const { JX, TRIO, TRIO_JX } = ProductTypes;

/** For the home services that stay without internet. */
export function homePartialOffer(product: SelectedProduct, facts: Facts) {
  const { subscriberCode, commercialInternetSpeed, internetTechnology, values } = product;
  const { id, ubigeo, productOfferingId } = values ?? {};
  return {
    plan: ([JX, TRIO, TRIO_JX] as number[]).includes(product.productID) ? 'DUO' : 'MONO',
    product: {
      fija: {
        subscriberCode,
        commercialInternetSpeed,
        subproducts: (product.subProducts ?? []).map(({ productType, publicId, planRank }) => ({
          productType,
          publicId,
          planRank,
        })),
        piValues: { id, internetTechnology, ubigeo, productOfferingId },
      },
    },
    serviceAvailability: facts.network ?? {},
    ...whose(facts),
  };
}

/** For the mobile lines that leave the bundle. */
export function mobilePartialOffer({ phonesList = [] }: SelectedProduct, facts: Facts) {
  return {
    plan: 'MOVIL',
    product: {
      fija: { subscriberCode: phonesList[0]?.subscriberCode },
      mobiles: phonesList.map(({ identifier, subProducts, values, productPS }) => ({
        identifierNumber: identifier,
        planRank: subProducts?.[0]?.planRank,
        productOfferingId: values?.productOfferingId,
        planIdBO: productPS,
      })),
    },
    ...whose(facts),
  };
}

const whose = ({ scoring, customerSearch }: Facts) => ({
  scoring: getScoringData(scoring),
  searchCustomer: getSearchCustomerData(customerSearch),
});
