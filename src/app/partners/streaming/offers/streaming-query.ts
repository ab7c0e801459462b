import { isBundleProduct } from '../../../core/products/product-types';
import { heldChannels, homeFields, Question } from '../../../orders/catalogue/catalogue-query';
import { networkFacts } from '../../../orders/catalogue/network-facts';
import { OfferCatalogueRequest } from '../../../orders/catalogue/offer-catalogue-request';
import { getTypeOfProduct } from '../streaming-line';

const UNKNOWN_SCORE = { score: '9990', limiteCredito: '6235' };

/**
 * Request for a home's streaming offers. The catalogue needs the channels of a home with television, and the services
 * of one without.
 */
export function getSvaExternalsRequest(question: Question): OfferCatalogueRequest {
  const { product, customer, results } = question;
  const reply = results?.responseServiceAvailability;
  const { networkTechnology, maxTheoricalSpeed } = networkFacts(reply, { stopsEarly: true });
  const line = getTypeOfProduct(product);
  const isInternet = line === 'BAF';
  const { identifierNumber, productID, commercialInternetSpeed, ...form } = homeFields(product);
  const { subscriberCode, subproducts, piValues } = form;
  const { internetTechnology, productOfferingId, id, ubigeo } = piValues;
  const { score, limiteCredito } = results?.scoreInfo?.scoring ?? UNKNOWN_SCORE;
  return {
    documentType: customer.documentType,
    documentNumber: customer.documentNumber,
    originProductType: isBundleProduct(product) ? 'JX' : 'HOGAR',
    catalogType: 'SVIDEOSTREAMING',
    product: {
      fija: {
        identifierNumber,
        productID,
        commercialInternetSpeed: commercialInternetSpeed === '' ? 0 : commercialInternetSpeed,
        piValues: { internetTechnology, productOfferingId, ...(isInternet && { id, ubigeo }) },
        ...(isInternet && { subscriberCode, subproducts }),
        ...(line === 'TV' && { channelParams: heldChannels(product) }),
      },
      ...(isInternet && { mobiles: null }),
    },
    serviceAvailability: {
      networkTechnology,
      maxTheoricalSpeed: maxTheoricalSpeed && String(maxTheoricalSpeed),
      ...(isInternet && { broadbandConnection: null }),
    },
    scoring: { creditScore: score, creditLimit: limiteCredito },
    searchCustomer: { customerTypeTitle: 'Residencial', customerSubTypeTitle: 'Nuevo' },
    ...(isInternet && { additionalData: null }),
  };
}
