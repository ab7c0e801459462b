import { SelectedProduct } from '../../../core/products/product-records';
import { KeyValue } from '../../../orders/catalogue/offer-catalogue-request';
import { SelectedOffer } from '../../../orders/catalogue/selected-offer';
import { CampaignFilter } from '../campaigns';
import { currentPlan } from '../list/current-plan';

/** Values that ask the catalogue for a campaign, and the flag with which it marks the campaign's offer. */
interface CampaignQuery {
  campaign: string;
  flag: string;
  hasPrice: boolean;
}

export const CAMPAIGN_QUERIES: Partial<Record<CampaignFilter, CampaignQuery>> = {
  completaTV: { campaign: 'completeTV', flag: 'isCompleteTv', hasPrice: true },
  internet: { campaign: 'completeBAF', flag: 'isCompleteBAF', hasPrice: true },
  internetSpeed: { campaign: 'increaseSpeed', flag: 'isIncreaseSpeed', hasPrice: false },
};

export const campaignSwitches = (
  { campaign, hasPrice }: CampaignQuery,
  { totalPriceWithTax }: SelectedProduct,
  isBundle: boolean,
): KeyValue[] => [
  ...(isBundle ? [] : [{ key: 'offerCatalogType', value: 'elegibles' }]),
  ...(hasPrice ? [{ key: 'totalPriceWithTax', value: totalPriceWithTax }] : []),
  { key: 'campaign', value: campaign },
];

export const isCampaignOffer = ({ additionalData }: SelectedOffer, flag: string) =>
  !!additionalData?.some(({ key, value }) => key === flag && value === 'true');

const STEP_LIMIT = 30;

/**
 * Difference between the next price and the present one in soles, rounded up. Empty when the next price is not higher,
 * or when the difference is `STEP_LIMIT` or more. Counts in cents to avoid rounding errors.
 */
export function priceStep(next: string | number | undefined, now: string | number | undefined) {
  const cents = Math.round(Number(next) * 100) - Math.round(Number(now) * 100);
  return cents > 0 && cents < STEP_LIMIT * 100 ? Math.ceil(cents / 100) : '';
}

/** Adds the differences from the current plan to the offer, for its page and its confirmation. */
export function prepareOffer(
  offer: SelectedOffer,
  product: SelectedProduct,
  filter: CampaignFilter,
): SelectedOffer {
  const details = (offer.moreDetails ??= {});
  details.internetDownloadSpeed = String(Math.round(Number(details.internetDownloadSpeed ?? 0)));
  const { downLoadSpeed, upLoadSpeed } = currentPlan(product).broadBand;
  const more = (next: unknown, current: unknown) => Number(next) - Number(current ?? 0);
  return Object.assign(offer, {
    hasBono: !!offer.bonos?.length,
    offerMoreDetail: details,
    offerType: offer.gradeType,
    gap:
      filter === 'internetSpeed'
        ? priceStep(offer.productPriceWithTax, product.totalPriceWithTax)
        : '',
    difMbpsDownLoad: more(details.internetDownloadSpeed, downLoadSpeed),
    difMbpsUpLoad: more(details.internetUploadSpeed, upLoadSpeed),
  });
}
