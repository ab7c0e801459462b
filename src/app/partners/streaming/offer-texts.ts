import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { StreamingOffer } from './streaming-offer';

/** Descriptions that an offering has of its service. */
interface Described {
  refinedProduct?: {
    productCharacteristics?: {
      name?: string;
      productSpecCharacteristicValue?: { value?: string }[];
    }[];
  };
}

const serviceOf = ({ offering }: Pick<CatalogueOffer, 'offering'>) =>
  offering?.productSpecification?.[0] as Described | undefined;

/** Name of the service that an offer brings. */
export const serviceNameOf = (offer: Pick<CatalogueOffer, 'offering'>) =>
  serviceOf(offer)?.refinedProduct?.productCharacteristics?.find(({ name }) => name === 'NombreSPS')
    ?.productSpecCharacteristicValue?.[0]?.value;

export const soles = (amount: unknown) => `S/${(Number(amount) || 0).toFixed(2)}`;

/** Number of months in words: "1 mes", "3 meses". */
const months = (count: number) => `${count} ${count === 1 ? 'mes' : 'meses'}`;

export const detail = ({ additionalData }: StreamingOffer, key: string) =>
  additionalData?.find((entry) => entry.key === key)?.value;

/** True when the offer costs nothing, or the operator pays for it. An unknown price does not count as free. */
export const isFree = (offer: StreamingOffer) =>
  detail(offer, 'isBonified') === 'true' || parseFloat(String(offer.productPriceWithTax)) === 0;

/** Number of months for which an offer costs less, or nothing. */
export const discountMonths = (offer: StreamingOffer) =>
  Math.trunc(Number(detail(offer, 'discountDuration') ?? 0)) || 0;

/** The same offer at its regular price. */
export const withoutDiscount = (offer: StreamingOffer): StreamingOffer => ({
  ...offer,
  free: undefined,
  mount: undefined,
  duration: undefined,
});

/** Texts about the price on an offer's card. */
export function offerTexts(
  offer: StreamingOffer,
): Pick<StreamingOffer, 'free' | 'mount' | 'duration'> {
  if (isFree(offer)) return { free: 'Sin costo' };
  const count = discountMonths(offer);
  const percentage = Math.trunc(Number(detail(offer, 'discountPercentage') ?? 0)) || 0;
  const price = Number(offer.productPriceWithTax);
  if (count <= 0) return { free: '' };
  if (percentage === 0 || percentage === 100) return { free: `Sin costo por ${months(count)}` };
  return {
    free: `${percentage}% dcto.`,
    mount: soles(price - (price * percentage) / 100),
    duration: months(count),
  };
}
