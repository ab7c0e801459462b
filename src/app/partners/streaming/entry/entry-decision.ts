import { SelectedProduct } from '../../../core/products/product-records';
import { HeldAccount } from '../account/account-check.service';
import { isFreeSession, isOneSession, STREAMING_NAMES, StreamingOffer } from '../streaming-offer';

const { one, two, internet } = STREAMING_NAMES;

export interface KnownOfLine {
  product: SelectedProduct;
  account: HeldAccount | null;
  /** Offer that is under way for this line, also when it was ordered outside this app. */
  ordered: StreamingOffer | null;
  /** Offer that this phone has sold last for this line, however long ago. */
  lastSold: StreamingOffer | null;
}

/** Offer with which the flow goes on: the picked one when the customer can buy it, else the one that the line has. */
export function entryOffer(picked: StreamingOffer, known: KnownOfLine): StreamingOffer {
  const { account, ordered, product } = known;
  const registered = account && registeredService(picked, account);
  if (registered) return asHeld(offerBringing(registered, picked, known), account);
  if (ordered && (!isFreeSession(ordered) || isOneSession(picked))) return asHeld(ordered);
  const service = inventoryService(picked, product);
  return service
    ? asHeld(offerBringing(service, picked, known))
    : Object.assign(picked, { isFromMotor: true });
}

const asHeld = (offer: StreamingOffer, account?: HeldAccount): StreamingOffer => ({
  ...offer,
  isPurchaseCompleted: true,
  isFromMotor: false,
  isRegistered: !!account,
  email: account?.email ?? '',
});

/** Service of the account that rules out the picked one: the same service, or two sessions. */
const registeredService = (picked: StreamingOffer, { services }: HeldAccount) =>
  [two, isOneSession(picked) ? one : internet].find((service) => services.includes(service));

/**
 * Service that the line has, without an account, and that rules out the picked one. After a single session the customer
 * can still buy two.
 */
function inventoryService(
  picked: StreamingOffer,
  { hasZunfo, svaExternals }: SelectedProduct,
): string | undefined {
  const names = hasZunfo ? svaExternals.map(({ nameAndDescription }) => nameAndDescription) : [];
  if (names.includes(one)) return isOneSession(picked) ? one : undefined;
  return [two, picked.boName].find((service) => names.includes(service));
}

/**
 * Offer that brings a service. Accounts, inventory and advisers name only the service, which several offers may bring:
 * the one that was ordered or sold comes first. Without it, name and price of two sessions stay open when several offers
 * bring them. Any other offer comes without its present discount: the customer may have bought it without one.
 */
export function offerBringing(
  service: string,
  picked: StreamingOffer,
  { ordered, lastSold }: Pick<KnownOfLine, 'ordered' | 'lastSold'>,
): StreamingOffer {
  const brings = (offer: StreamingOffer | null) => offer?.boName === service;
  const sold = [ordered, lastSold].find(brings);
  if (sold) return sold;
  const offers = [picked, ...(picked.found?.offers ?? [])].filter(brings);
  const isOpen = service === two && new Set(offers.map(({ productName }) => productName)).size > 1;
  const offer = (!isOpen && offers[0]) || {
    ...picked,
    isBenefits: false,
    boName: service,
    productName: 'Zelkoran TV App',
    productPriceWithTax: undefined,
  };
  return { ...offer, free: undefined, mount: undefined, duration: undefined };
}
