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
      /** Why no slot was chosen: none was free, the customer wants another day, or the flow does not ask. */
      motive: 'INDISPO' | 'AGENDAR' | 'downsell';
      cellPhone?: string;
    };

/** The offer that the customer has picked, with what the pages up to its confirmation add. */
export interface SelectedOffer extends CatalogueOffer {
  /** Product that the offer was ordered for. When the confirmation opens, another product may be selected. */
  line?: SelectedProduct;
  formData?: {
    motiveSelected?: string;
    email?: string;
    cellPhone?: string;
    /** When the customer wants to be called. */
    turnoSelected?: string;
  };
  /** Time of the technician's visit, as the work order needs it. */
  appoitmentData?: AppointmentData | null;
  /** True while an earlier order for an add-on of this kind is in flight. */
  isUnderWay?: boolean;
  /** True for a call plan that starts only with the next bill, because another order is under way. */
  startsLater?: boolean;
  /** Code with which the customer can ask about the order. */
  uniqueCode?: string;
  siteAddress?: Site[];
  productShortName?: string;
  hasBono?: boolean;
  /** Line that keeps the plan in a bundle with several, counted from 1. */
  mantenerElMovil?: string | number;
  /** Plan for the line that leaves the bundle. */
  leavingOffering?: Offering;

  /** Set for the same plan on fibre: the product that the home has, and the offering that the app has built for it. */
  isSaltoCero?: boolean;
  product?: InventoryProduct;
  productOfferMotor?: readonly unknown[];

  /** Price of a campaign's offer minus the price of the current plan. */
  gap?: string | number;
  difMbpsDownLoad?: number;
  difMbpsUpLoad?: number;
}
