import { SelectedProduct } from '../../core/products/product-records';
import { InventoryProduct, Offering } from '../sale-replies';
import { Site } from '../site-address';
import { CatalogueOffer } from './catalogue-offer';

/** When the technician comes: in a free slot that the customer has chosen, or within the next days. */
export type AppointmentData =
  | {
      withAppoitment: true;
      date: string;
      turn: { turno: 'AM' | 'PM' };
      id: string;
      calendarLeyend?: unknown;
    }
  | {
      withAppoitment: false;
      /** No slot was free; the customer wants another day; the flow does not ask. */
      motive: 'INDISPO' | 'AGENDAR' | 'downsell';
      cellPhone?: string;
    };

/** The offer that the customer has picked, with what the pages up to its confirmation add. */
export interface SelectedOffer extends CatalogueOffer {
  /** Product that it was ordered for: another one may be selected when its confirmation opens. */
  line?: SelectedProduct;
  formData?: {
    motiveSelected?: string;
    email?: string;
    cellPhone?: string;
    /** When the customer wants to be called. */
    turnoSelected?: string;
  };
  /** Time of the technician's visit, in the form that its order needs. */
  appoitmentData?: AppointmentData | null;
  /** An earlier order for an add-on of this kind is still in flight. */
  isUnderWay?: boolean;
  /** Code by which the customer can ask for the order. */
  uniqueCode?: string;
  siteAddress?: Site[];
  productShortName?: string;
  hasBono?: boolean;
  /** Line that keeps the plan in a bundle with several, counted from 1. */
  mantenerElMovil?: string | number;
  /** What the line that leaves the bundle gets. */
  leavingOffering?: Offering;

  /** Set for the same plan on fibre: the product that the home has, and the offering that the app has built for it. */
  isSaltoCero?: boolean;
  product?: InventoryProduct;
  productOfferMotor?: readonly unknown[];

  /** Price of a campaign's offer less that of the current plan. */
  gap?: string | number;
  difMbpsDownLoad?: number;
  difMbpsUpLoad?: number;
}
