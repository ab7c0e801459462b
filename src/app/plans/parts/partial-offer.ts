import { bundleHas } from '../../core/products/bundle-services';
import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct, ProductTypes } from '../../core/products/product-types';
import { getScoringData, getSearchCustomerData } from '../../orders/catalogue/catalogue-query';
import { PartialDetailRequest } from '../../orders/catalogue/offer-catalogue-request';
import { CustomerSearchReply, ScoringReply } from '../../orders/sale-replies';

interface Facts {
  scoring: ScoringReply;
  customerSearch: CustomerSearchReply;
  /** Network at the address, for home plans. */
  network?: { networkTechnology?: string; maxTheoricalSpeed?: string | number };
}

const { TRIO, TRIO_JX } = ProductTypes;

/** Home services that stay without the internet: television and telephone, or one of them. */
export type RemainingHome = 'plan-hogar' | 'plan-hogar-mono' | 'plan-hogar-fijo';

export function remainingHome(product: SelectedProduct): RemainingHome {
  const isBundle = isBundleProduct(product);
  if (isBundle && !bundleHas(product, 'cableTv')) return 'plan-hogar-fijo';
  const hasPhone = isBundle
    ? bundleHas(product, 'landline')
    : ([TRIO, TRIO_JX] as number[]).includes(product.productID);
  return hasPhone ? 'plan-hogar' : 'plan-hogar-mono';
}

/** Request for the plan of the home services that stay without internet. */
export function homePartialOffer(product: SelectedProduct, facts: Facts): PartialDetailRequest {
  const { subscriberCode, commercialInternetSpeed, internetTechnology, values } = product;
  const { id, ubigeo, productOfferingId } = values ?? {};
  return {
    plan: remainingHome(product) === 'plan-hogar' ? 'DUO' : 'MONO',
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
    ...customerFacts(facts),
  };
}

/** Request for the plan of the mobile lines that leave the bundle. */
export function mobilePartialOffer(
  { phonesList = [] }: SelectedProduct,
  facts: Facts,
): PartialDetailRequest {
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
    ...customerFacts(facts),
  };
}

const customerFacts = ({ scoring, customerSearch }: Facts) => ({
  scoring: getScoringData(scoring),
  searchCustomer: getSearchCustomerData(customerSearch),
});
