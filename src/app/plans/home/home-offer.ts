import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';

/** An offer for a home, as the pages of the plan change complete it. */
export type HomeOffer = CatalogueOffer & {
  /** By which `PlanDictionary` knows its kind. */
  keyOfferMap?: string;
  offerMoreDetail?: { internetTechnology?: string; offerFixedInternet?: string };
  additionalData?: readonly { key: string; value: string }[] | null;
  moreDetails?: { needsScheduling?: boolean };
  /** Whether a technician's visit was booked, and if not, why. */
  appoitmentData?: { withAppoitment?: boolean; motive?: string };
};
