import { SelectedProduct } from '../../core/products/product-records';
import { CatalogueOffer, OfferDetails } from '../../orders/catalogue/catalogue-offer';

/** Hours for which a plan's data last in each app, as text. */
export interface SocialHours {
  netflix: string;
  youtube: string;
  tiktok: string;
}

export interface MobilePlanDetails extends OfferDetails {
  /** Number of the group of apps that the plan includes; 0 without one. */
  nroGroup: number;
  imgSocialMedia: string;
}

/** A plan for a mobile line as the plan change shows it, compared with the plan that the line has. */
export interface MobileOffer extends Partial<
  Omit<CatalogueOffer, 'productPriceWithTax' | 'moreDetails'>
> {
  /** Price in soles a month. */
  productPriceWithTax: number;
  /** "UP" when it costs more than the line's plan, "REPO" as much, "DOWN" less. */
  typePlan: string;
  /** Name without its price. */
  simpleName: string;
  /** Name, in one or two rows. */
  showName: readonly string[];
  moreDetails?: MobilePlanDetails;
  /** Messages in words: "500 SMS". */
  smsDescripcion?: string;
  datosIlimitados?: boolean;
  /** Gigabytes that the line loses, then those that it gains. */
  difMegas: number;
  difPositiveMegas: number;
  /** Soles a month that the line saves, then those that it pays more. */
  difSoles: number;
  difAmount: number;
  /** True when the plan comes with a gift. */
  bono: boolean;
  bonoId?: string;
  bonoMovilDescription?: string;
  bonoMovilQuantity?: string | number;
  /** Time for which the gift lasts: "3 meses". */
  bonoMovilExpiration?: string;
  dscto: boolean;
  priceDscto?: number;
  dsctoDescription?: string;
  isPrepaid: boolean;
  isPrepago: boolean;
  isRodived: boolean;
  /** True for a smaller plan for which the app first offers an adviser. */
  forRetention: boolean;
  /** Steps from the line's plan: "+2", "0", "-1". */
  jumpNumber?: string;
  social?: SocialHours;
  isRecommended: boolean;

  /** True for the one plan that shows while the catalogue does not answer. */
  isAcotada?: boolean;
  id?: string;
  name?: string;
  amount?: string | number;
  productType?: string;
}

/** The plan that a customer has picked, and how it was found. */
export interface ChosenMobileOffer extends MobileOffer {
  /** 0 for a choice from the recommended plans, 1 for one from the lists. */
  fromStep: 0 | 1;
  /** 2 for a choice among the larger plans, 3 for one among the smaller ones. */
  moment?: number;
}

/** The chosen plan once it is ordered. */
export interface OrderedMobileOffer extends ChosenMobileOffer {
  /** Line whose plan changes. */
  line?: SelectedProduct;
  /** Code of the order. */
  uniqueCode?: string;
  contentReason?: string;
  /** List that the plan came from. */
  typeOffer?: string;
  /** Soles to pay for leaving the old plan early. */
  penaltyAmount?: number;
}
