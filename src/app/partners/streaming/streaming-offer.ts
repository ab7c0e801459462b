import { SelectedProduct } from '../../core/products/product-records';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { RetrievedSale } from '../../orders/sales-search/retrieve-sales.service';

/**
 * Streaming offer that the customer has picked. From its card to the end of the flow it stays the same object, to which
 * each step adds its results.
 */
export interface StreamingOffer extends Partial<CatalogueOffer> {
  /** Line for which the offer was picked. Its order and its account are for this line, too. */
  line?: SelectedProduct;
  /** Name of the service that the offer brings, as in the customer's add-ons. */
  boName?: string;
  /** Key of the offer in the file of backgrounds: "ZUNFO_MAX" and others. */
  typeOffer?: string;
  /** True when the service comes with the customer's plan, at no charge. */
  isBenefits?: boolean;
  /** True when the offer is still to be bought; false when the line holds it. */
  isFromMotor?: boolean;

  /** Words about the discount: "50% dcto.", "Sin costo por 2 meses", "Sin costo". */
  free?: string;
  /** Price of the first months: `mount` "S/14.95" for `duration` "3 meses". */
  mount?: string;
  duration?: string;

  isRegistered?: boolean;
  /** True when the customer can watch with an account for the line, even if it is for another offer. */
  isWatching?: boolean;
  /** Address of the account that is registered for the line. */
  email?: string;
  /** Code of the order. */
  salesId?: string;
  /** Offers and sales that were known when this one was found. */
  found?: FoundOffers;
}

export interface FoundOffers {
  /** All offers of the same search. */
  offers: readonly StreamingOffer[];
  /** Streaming sales of the line that count as bought. */
  sales: readonly RetrievedSale[];
  /** Time of the search for the sales: what was ordered later is missing. */
  at: number;
}

/** Ids of the service in the operator's sales. */
export const STREAMING_IDS = { TV: '50817265', BAF: '50817865' } as const;

/** Names of the service among add-ons and accounts: with one session, with two, without television. */
export const STREAMING_NAMES = {
  one: 'SVA ZELKORAN TV APP TV',
  two: 'SVA ZELKORAN TV APP TV X2',
  internet: 'SVA ZELKORAN TV APP INTERNET',
} as const;

/** Name of an offer of which only the service is known. */
export const SERVICE_NAME = 'Zelkoran TV App';

/**
 * True when the offer brings a single session, whatever it costs; others bring two, or are for a line without
 * television.
 */
export const isOneSession = ({ boName }: StreamingOffer) => boName?.trim() === STREAMING_NAMES.one;

/** True for the free session that comes with a plan: the customer can still buy more. */
export const isFreeSession = (offer: StreamingOffer) => !!offer.isBenefits && isOneSession(offer);

/** True when the offer can be bought in addition to the earlier one: two sessions after the free one, nothing else. */
export const canBeAdded = (offer: StreamingOffer, earlier: StreamingOffer) =>
  isFreeSession(earlier) && !isOneSession(offer);

/** Fields that an offer gets once the customer has an account for it. */
export const registeredBy = (email: string) => ({ isRegistered: true, isFromMotor: false, email });

/** Name in the inventory of the platform that runs the service. */
export const STREAMING_PLATFORM = 'HXL';

/** Name in the restrictions of an add-on order that is under way. */
export const ADD_ON_ORDER = 'ALTA SVAS';

export const STREAMING_LOGO = 'assets/quorvandix/streaming/logo.svg';
