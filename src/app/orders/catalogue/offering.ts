import { CatalogueReply, Offering } from '../sale-replies';
import { CatalogueOffer } from './catalogue-offer';
import { OfferCatalogueRequest } from './offer-catalogue-request';

/** All offerings of a reply: some come as text. What cannot be read is missing, and cannot be ordered. */
export function offeringsOf(
  reply: Pick<CatalogueReply, 'offeringsApiResponse'> | null | undefined,
): Offering[] {
  const { offeringsApiResponse: all } = reply ?? {};
  try {
    const offerings = typeof all === 'string' ? (JSON.parse(all || '[]') as unknown) : all;
    return Array.isArray(offerings) ? (offerings as Offering[]).filter((one) => !!one) : [];
  } catch {
    return [];
  }
}

/** Gives each offer what stands behind it. Plans of homes, of lines and everything else name it differently. */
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
