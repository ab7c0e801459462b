import { CatalogueReply, Offering } from '../sale-replies';
import { CatalogueOffer } from './catalogue-offer';
import { OfferCatalogueRequest } from './offer-catalogue-request';

/** All offerings of a reply, which may hold them as text. A text that cannot be read gives none. */
export function offeringsOf(
  reply: Pick<CatalogueReply, 'offeringsApiResponse'> | null | undefined,
): Offering[] {
  const { offeringsApiResponse: all } = reply ?? {};
  try {
    const offerings = typeof all === 'string' ? (JSON.parse(all || '[]') as unknown) : all;
    return Array.isArray(offerings)
      ? (offerings as Offering[]).filter((offering) => !!offering)
      : [];
  } catch {
    return [];
  }
}

/** Gives each offer its offering. Home plans, plans of lines and add-ons hold the offer's id in different fields. */
export function giveOfferings(
  offers: readonly CatalogueOffer[],
  reply: CatalogueReply | null,
  { catalogType, originProductType }: OfferCatalogueRequest,
): void {
  const offerings = offeringsOf(reply);
  const isPlan = catalogType === 'MIGRATION' || catalogType === 'CONTINGENT';
  const idOf = ({ id, productSpecification, productOfferingPrice }: Offering) => {
    if (!isPlan) return productSpecification?.[0]?.id;
    return originProductType === 'MOVIL' ? productOfferingPrice?.[0]?.id : id;
  };
  const isHomePlan = isPlan && originProductType !== 'MOVIL';
  for (const offer of offers)
    offer.offering = offerings.find(
      (offering) =>
        !!offer.offeringId &&
        String(idOf(offering)) === String(offer.offeringId) &&
        (!isHomePlan || offering.name === offer.productName),
    );
}
