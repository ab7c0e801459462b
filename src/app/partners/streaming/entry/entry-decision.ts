import { SelectedProduct } from '../../../core/products/product-records';
import { HeldAccount } from '../account/account-check.service';
import { withoutDiscount } from '../offer-texts';
import {
  canBeAdded,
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
  const held = heldOffer(picked, known);
  if (!held) return Object.assign(picked, { isFromMotor: true });
  const { account } = known;
  const own = account?.services.includes(held.boName ?? '') ? account : null;
  return {
    ...held,
    isFromMotor: false,
    isRegistered: !!own,
    isWatching: !!account?.services.length,
    email: own?.email ?? '',
  };
}

/** Offer of the line because of which the customer cannot buy the picked one; null when he can. */
function heldOffer(
  picked: StreamingOffer,
  { product, account, ordered, lastSold }: KnownOfLine,
): StreamingOffer | null {
  // accounts and inventory name only the service. An offer on sale may have been bought before its present discount
  const offerOf = (service: string) =>
    [ordered, lastSold].find((offer) => offer?.boName === service) ??
    withoutDiscount(offerOnSale(service, picked));
  const watched = account?.services ?? [];
  const installed = installedServices(product);

  const registered = including(watched, picked);
  if (registered) return offerOf(registered);

  // two sessions include a single one that is still under way
  const present = including(installed, picked);
  if (present && present !== one) return offerOf(present);

  if (ordered && !canBeAdded(picked, ordered)) return ordered;

  // a home that has added television, or ended it, may still watch with the service that it had before
  const earlier = [two, internet].find((name) => [...installed, ...watched].includes(name));
  const other = present ?? earlier;
  return other ? offerOf(other) : null;
}

/** Streaming services of a line, as the inventory names them. */
const installedServices = ({ hasZunfo, svaExternals }: SelectedProduct): string[] =>
  hasZunfo ? svaExternals.map(({ nameofSVA = '' }) => nameofSVA) : [];

/** One of the services that includes the picked one: the same service, or one with two sessions in place of one. */
const including = (services: readonly string[], picked: StreamingOffer) =>
  (isOneSession(picked) ? [two, internet, one] : [picked.boName]).find(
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
