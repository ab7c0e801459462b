import { ProductTypes } from '../../core/products/product-types';
import { StorageService } from '../../core/storage/storage.service';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { HomeOffer } from './home-offer';

// Texts on an offer for the events of a purchase.

function bonusText({ bonos }: Pick<CatalogueOffer, 'bonos'>): string {
  const bonus = bonos?.[0];
  return bonus ? `${bonus.bonoDataSpeed} de regalo x ${bonus.bonoDuration} meses` : 'NO';
}

function discountText({ discounts }: Pick<CatalogueOffer, 'discounts'>): string {
  const discount = discounts?.[0];
  return discount ? `${discount.discountAmountWithTax} x mes` : 'NO';
}

/** Writes "1 mes" or "6 meses"; empty for an unknown duration. */
function inMonths(count: string | number | undefined): string {
  const months = Number.parseInt(String(count), 10);
  return months > 0 ? `${months} ${months > 1 ? 'meses' : 'mes'}` : '';
}

/** Writes "200 Mbps"; empty for an unknown speed. */
export const inMbps = (speed: string | number | undefined) =>
  Number.parseFloat(String(speed)) > 0 ? `${speed} Mbps` : '';

/** Gift that comes with a plan: "1000 Mbps" for "2 meses". Null when one of the two is missing. */
export function giftOf({ bonos }: Pick<CatalogueOffer, 'bonos'>) {
  const [gift] = bonos ?? [];
  const time = inMonths(gift?.bonoDuration);
  return gift?.bonoDataSpeed && time ? { amount: gift.bonoDataSpeed, time } : null;
}

const VRELTA = 'isVreltaUP';

export const noteVrelta = (storage: StorageService, isInZone: boolean): void =>
  storage.setData(VRELTA, String(isInZone));

/** "Si" when the address lies in the zone of the fibre partner, as `noteVrelta` has stored it. */
export const vreltaFlagText = (storage: StorageService) =>
  storage.getData(VRELTA) === 'true' ? 'Si' : 'No';

/** Kind of product that a set of home services makes. */
export function productIdFromComponents(components: readonly string[]): number | undefined {
  const [internet, landline, tv] = ['broadband', 'landline', 'cableTv'].map((kind) =>
    components.includes(kind),
  );
  if (internet && landline) return tv ? ProductTypes.TRIO : ProductTypes.DUO_INTERNET_FIJO;
  if (internet) return tv ? ProductTypes.DUO_TV_INTERNET : ProductTypes.INTERNET_KETU;
  if (tv) return landline ? ProductTypes.DUO_TV_FIJO : ProductTypes.TV;
  return landline ? ProductTypes.FIJO : undefined;
}

/** Details of an offer for the events of a home plan change. */
export const flowOfOffer = (offer: CatalogueOffer, storage: StorageService) => ({
  tecnologia_origen: true, // true stands for the product's own technology
  tecnologia_destino: offer.moreDetails?.internetTechnology,
  producto: offer.productName,
  tipo_migracion: offer.offerType,
  zona_vrelta: vreltaFlagText(storage),
  precio: offer.productPriceWithTax,
  bono: bonusText(offer),
  descuento: discountText(offer),
});

type Priced = Pick<
  HomeOffer,
  'discounts' | 'additionalData' | 'offerProductPrice' | 'productPriceWithTax'
>;

/** Price in soles a month without and with the discount, and how long the discount holds: "x 6 meses". */
export function planPrice(offer: Priced) {
  const regular = Number(offer.offerProductPrice ?? offer.productPriceWithTax);
  const discount = Number(offer.discounts?.[0]?.discountAmountWithTax) || 0;
  const time = discount && inMonths(getDiscountTime(offer));
  return { regular, discount, now: regular - discount, time: time ? `x ${time}` : '' };
}

/** Number of months for which the first discount holds. */
function getDiscountTime({ discounts, additionalData }: Priced): string | undefined {
  const id = discounts?.[0]?.discountId;
  return id ? additionalData?.find(({ key }) => key.includes(String(id)))?.value : undefined;
}

/** Short names of the kinds of plan that an offer leads to, by the kind of product. */
export const OfferShortNames: Readonly<Record<number, string | undefined>> = {
  [ProductTypes.TRIO]: 'Vazu Zelkoran',
  [ProductTypes.DUO_TV_INTERNET]: 'Ziz Idadavad + TV',
  [ProductTypes.DUO_INTERNET_FIJO]: 'Ziz Idadavad + Fijo',
  [ProductTypes.DUO_TV_FIJO]: 'Dúo TV + Fijo',
  [ProductTypes.FIJO]: 'Zelkoran Fijo',
  [ProductTypes.TV]: 'Zelkoran TV',
  [ProductTypes.TRIO_JX]: 'JX Trio',
  [ProductTypes.INTERNET_KETU]: 'Internet',
};
