import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';

/** Offer for a home, with the fields that the pages of the plan change add to it. */
export interface HomeOffer extends CatalogueOffer {
  /** Tells whether a technician's visit was booked, and if not, why. */
  appoitmentData?: { withAppoitment?: boolean; motive?: string } | null;
}
