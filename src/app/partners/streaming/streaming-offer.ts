import { SelectedProduct } from '../../core/products/product-records';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { RetrievedSale } from '../../orders/sales-search/retrieve-sales.service';

/**
 * The streaming offer that the customer has picked. It is one record from its card to the end of the flow:
 * whoever holds it sees what the others add.
 */
export interface StreamingOffer extends Partial<CatalogueOffer> {
  /** For which it was picked: its order and its account are for no other. */
  line?: SelectedProduct;
  /** The name of the service that it brings, as the customer's add-ons have it. */
  boName?: string;
  /** "ZUNFO_MAX" and others: its entry in the file of backgrounds. */
  typeOffer?: string;
  /** Comes with the customer's plan, at no charge. */
  isBenefits?: boolean;
  /** Still to be bought. Otherwise the line holds it. */
  isFromMotor?: boolean;

  /** "50% dcto.", "Sin costo por 2 meses", "Sin costo" */
  free?: string;
  /** "S/14.95" for "3 meses". */
  mount?: string;
  duration?: string;

  isPurchaseCompleted?: boolean;
  isRegistered?: boolean;
  /** Of the account that is registered for the line. */
  email?: string;
  /** The code of its order. */
  salesId?: string;
  /** What was known when it was found. */
  found?: FoundOffers;
}

export interface FoundOffers {
  /** By the same catalogue. */
  offers: readonly StreamingOffer[];
  /** Under way for the line. */
  sales: readonly RetrievedSale[];
  /** When these were asked for: of what was ordered since, they do not know. */
  at: number;
}

/** The operator's numbers for the service, by which sales name it. */
export const STREAMING_IDS = { TV: '50817265', BAF: '50817865' } as const;

/** Its names among a line's add-ons and an account's services: with one session, with two, without television. */
export const STREAMING_NAMES = {
  one: 'SVA ZELKORAN TV APP TV',
  two: 'SVA ZELKORAN TV APP TV X2',
  internet: 'SVA ZELKORAN TV APP INTERNET',
} as const;

/** By its service, whatever it costs; any other offer brings two, or is for a line without television. */
export const isOneSession = ({ boName }: StreamingOffer) => boName?.trim() === STREAMING_NAMES.one;

/** The one that comes with a plan: whoever has it can still buy more. */
export const isFreeSession = (offer: StreamingOffer) => !!offer.isBenefits && isOneSession(offer);

/** What an offer says once somebody is registered for it. */
export const registeredBy = (email: string) => ({ isRegistered: true, isFromMotor: false, email });

/** Who runs it, in the inventory. */
export const STREAMING_PLATFORM = 'HXL';

/** How restrictions call an add-on that is under way. */
export const ADD_ON_ORDER = 'ALTA SVAS';

export const STREAMING_LOGO = 'assets/quorvandix/streaming/logo.svg';
