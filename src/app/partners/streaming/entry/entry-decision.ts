import { SelectedProduct } from '../../../core/products/product-records';
import { RetrievedSale } from '../../../orders/sales-search/retrieve-sales.service';
import { HeldAccount } from '../account/account-check.service';
import { ZunfoLastSale } from '../last-sale.service';
import { getTypeOfProduct } from '../streaming-line';
import { isOneSession, STREAMING_IDS, STREAMING_NAMES, StreamingOffer } from '../streaming-offer';

const { one, two, internet } = STREAMING_NAMES;

export interface KnownOfLine {
  product: SelectedProduct;
  account: HeldAccount | null;
  /** Under way for this line. */
  sale: RetrievedSale | null;
  lastSale: ZunfoLastSale | null;
  /** By the last catalogue. */
  priceOfTwo: number;
}

type Marks = Partial<StreamingOffer>;

/** Whether the customer has what he has picked, and is registered for it; else it can be bought. */
export function entryMarks(offer: StreamingOffer, known: KnownOfLine): Marks {
  const registered = registeredMarks(offer, known);
  const bought = registered ?? soldMarks(offer, known);
  if (!bought) return inventoryMarks(offer, known);
  return {
    ...bought,
    isPurchaseCompleted: true,
    isFromMotor: false,
    isRegistered: !!registered,
    email: registered ? known.account?.email : '',
  };
}

const PAID_TWO = { isBenefits: false, boName: two } as const;

/** The account can watch it already. Whoever has two sessions has no use for a single one. */
function registeredMarks(
  offer: StreamingOffer,
  { account, priceOfTwo }: KnownOfLine,
): Marks | null {
  const has = (service: string) => !!account?.services.includes(service);
  if (!isOneSession(offer)) return has(two) || has(internet) ? {} : null;
  if (has(two)) return { ...PAID_TWO, productPriceWithTax: priceOfTwo };
  return has(one) ? {} : null;
}

/**
 * A sale under way counts as this purchase, whoever has made it, and wherever. Only of one that this phone
 * knows as the free session is it certain that a paid one is something else.
 */
function soldMarks(
  offer: StreamingOffer,
  { product, sale, lastSale }: Omit<KnownOfLine, 'account' | 'priceOfTwo'>,
): Marks | null {
  const sold = sale?.productOffering?.id;
  const line = getTypeOfProduct(product);
  if (line === 'BAF') return sold === STREAMING_IDS.BAF ? {} : null;
  if (line !== 'TV' || sold !== STREAMING_IDS.TV) return null;
  const isKnown = !!lastSale && lastSale.salesId === sale?.id;
  const isPaid = sale?.source === 'FRONT END' || (isKnown && !lastSale.isBenefits);
  if (isKnown && !isPaid && !isOneSession(offer)) return null;
  return isPaid && offer.isBenefits ? PAID_TWO : {};
}

export const isSold = (...known: Parameters<typeof soldMarks>) => !!soldMarks(...known);

/** What the line holds by the inventory, without an account for it. */
function inventoryMarks(offer: StreamingOffer, { product, priceOfTwo }: KnownOfLine): Marks {
  const names = product.svaExternals.map(({ nameAndDescription }) => nameAndDescription);
  if (!product.hasZunfo) return { isFromMotor: true };
  if (names.includes(one)) return { isFromMotor: !isOneSession(offer) };
  if (names.includes(two))
    return { ...PAID_TWO, isFromMotor: false, productPriceWithTax: priceOfTwo };
  return { isFromMotor: !names.includes(offer.boName) };
}
