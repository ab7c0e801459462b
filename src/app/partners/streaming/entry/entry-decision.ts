import { SelectedProduct } from '../../../core/products/product-records';
import { HeldAccount } from '../account/account-check.service';
import { withoutDiscount } from '../offer-texts';
import {
  isFreeSession,
  isOneSession,
  SERVICE_NAME,
  STREAMING_NAMES,
  StreamingOffer,
} from '../streaming-offer';

const { one, two, internet } = STREAMING_NAMES;

export interface KnownOfLine {
  product: SelectedProduct;
  account: HeldAccount | null;
  /** Offer that is under way for this line, also when it was ordered outside this app. */
  ordered: StreamingOffer | null;
  /** Offer that this phone has sold last for this line, however long ago. */
  lastSold: StreamingOffer | null;
}

/**
 * Offer with which the flow goes on: the picked one when the customer can buy it, else the one that the line has. Every
 * page of the flow shows the name and the prices of this offer.
 */
export function entryOffer(picked: StreamingOffer, known: KnownOfLine): StreamingOffer {
  const { account, ordered, lastSold, product } = known;
  // accounts and inventory name only the service. An offer on sale may have been bought before its present discount
  const held = (service: string) =>
    [ordered, lastSold].find((offer) => offer?.boName === service) ??
    withoutDiscount(offerOnSale(service, picked));

  const asHeld = (offer: StreamingOffer): StreamingOffer => {
    const own = account?.services.includes(offer.boName ?? '') ? account : null;
    return { ...offer, isFromMotor: false, isRegistered: !!own, email: own?.email ?? '' };
  };
  const registered = account && including(account.services, picked);
  if (registered) return asHeld(held(registered));
  const inventory = product.hasZunfo
    ? product.svaExternals.map(({ nameAndDescription = '' }) => nameAndDescription)
    : [];
  const service = including(inventory, picked);
  if (ordered && service !== two && (!isFreeSession(ordered) || isOneSession(picked)))
    return asHeld(ordered);
  // a home that has added television, or ended it, may still watch with the service that it had before
  const services = [...inventory, ...(account?.services ?? [])];
  const earlier = [two, internet].find((name) => !isOneSession(picked) && services.includes(name));
  const own = service ?? earlier;
  return own ? asHeld(held(own)) : Object.assign(picked, { isFromMotor: true });
}

/** Service of the line that includes the picked one: the same service, or two sessions in place of one. */
const including = (services: readonly string[], picked: StreamingOffer) =>
  (isOneSession(picked) ? [two, one] : [picked.boName]).find(
    (service) => !!service && services.includes(service),
  );

/**
 * Offer on sale that brings a service. Where several may bring it, only the service is certain, and the offer has no
 * price.
 */
export function offerOnSale(service: string, picked: StreamingOffer): StreamingOffer {
  const { found } = picked;
  const offers = [picked, ...(found?.offers ?? [])].filter(({ boName }) => boName === service);
  const names = new Set(offers.map(({ productName }) => productName));
  // a link names one of the offers for two sessions, and not the others
  const isCertain = service === two ? !!found && names.size === 1 : names.size > 0;
  return isCertain ? offers[0] : { boName: service, productName: SERVICE_NAME };
}
