import { SelectedProduct } from '../../core/products/product-records';
import { InventoryProduct, Offering } from '../sale-replies';
import { Site } from '../site-address';
import { CatalogueOffer } from './catalogue-offer';

/** When the customer wants the visit: at a time that is free, or in the days that come. */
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
      /** Nothing was free, the customer wants another day, or nobody was asked. */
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
  /** When the technician comes, as the order of the visit wants it. */
  appoitmentData?: AppointmentData | null;
  /** An earlier order of it is still in flight. */
  isUnderWay?: boolean;
  /** Code by which the customer can ask for the order. */
  uniqueCode?: string;
  siteAddress?: Site[];
  productShortName?: string;
  hasBono?: boolean;
  /** Line that keeps the plan in a bundle with several, counted from 1. */
  mantenerElMovil?: string | number;
  /** What the other line gets. */
  leavingOffering?: Offering;

  /** The same plan on fibre: what is there, and the one offering that the app has made for it. */
  isSaltoCero?: boolean;
  product?: InventoryProduct;
  productOfferMotor?: readonly unknown[];

  /** Price of a campaign's offer against the current plan. */
  gap?: string | number;
  difMbpsDownLoad?: number;
  difMbpsUpLoad?: number;
}
