import { CatalogueOffer } from './catalogue-offer';

/**
 * Adds the fields that the card of a plan shows. The offer stays the same object, because the summary also adds fields
 * to it. `offerMoreDetail` is `moreDetails` itself.
 */
export function shapePlan(offer: CatalogueOffer, origin: 'motor' | 'db' = 'motor'): CatalogueOffer {
  const details = (offer.moreDetails ??= {});
  const has = (kind: string) => offer.components.includes(kind);
  if (has('landline')) details.offerFixedLine = 'Ilimitadas';
  if (has('broadband')) {
    details.offerFixedInternet = details.internetDownloadSpeed;
    details.offerInternetTechnology = details.internetTechnology;
  }
  if (has('cableTv')) {
    details.offerCableChannels = 'Estándar';
    const decoders = details.decoEquipmentQuantity ?? [];
    if (decoders.some(({ name }) => name === 'HD'))
      details.offerFixedDecoEquipment = decoders[0].value;
  }
  if (has('mobile')) details.offerMobileData = '1';
  return Object.assign(offer, {
    hasInternet: has('broadband'),
    offerProductName: offer.productName,
    offerProductPrice: offer.productPriceWithTax,
    offerProductJxPrice: offer.productPriceWithTax,
    offerMoreDetail: details,
    offerStatus: offer.status,
    offerType: offer.gradeType,
    origin,
  });
}

/** The same for an add-on. Equipment may be paid in instalments. */
export function shapeAddOn(offer: CatalogueOffer, isEquipment = false): CatalogueOffer {
  const { installmentNumber = 0 } = offer;
  return Object.assign(offer, {
    offerProductName: offer.productName,
    offerProductPrice: offer.productPriceWithTax,
    offerDetail: offer.imageURL,
    offerStatus: offer.status,
    ...(isEquipment && {
      offerTime: installmentNumber > 0 ? `por ${installmentNumber} meses` : 'al mes',
    }),
  });
}
