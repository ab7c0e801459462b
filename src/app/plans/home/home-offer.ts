import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';

/** Offer for a home, as the pages of the plan change complete it. */
export interface HomeOffer extends CatalogueOffer {
  /** Tells whether a technician's visit was booked, and if not, why. */
  appoitmentData?: { withAppoitment?: boolean; motive?: string } | null;
}
