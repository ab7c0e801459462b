import { SelectedProduct } from '../../core/products/product-records';
import { CatalogueOffer, OfferDetails } from '../../orders/catalogue/catalogue-offer';

/** Hours that a plan's data last in each app, as text. */
export interface SocialHours {
  netflix: string;
  youtube: string;
  tiktok: string;
}

export interface MobilePlanDetails extends OfferDetails {
  /** Which apps are included; 0 where nothing says it. */
  nroGroup: number;
  imgSocialMedia: string;
}

/** A plan for a mobile line as the plan change shows it, compared with the plan that the line has. */
export interface MobileOffer extends Partial<
  Omit<CatalogueOffer, 'productPriceWithTax' | 'moreDetails'>
> {
  /** Soles a month. */
  productPriceWithTax: number;
  /** "UP" dearer, "REPO" as dear, "DOWN" cheaper. */
  typePlan: string;
  /** Without its price. */
  simpleName: string;
  /** The name on one line or two. */
  showName: readonly string[];
  moreDetails?: MobilePlanDetails;
  /** "500 SMS" */
  smsDescripcion?: string;
  datosIlimitados?: boolean;
  /** Gigabytes that the line loses, or gains. */
  difMegas: number;
  difPositiveMegas: number;
  /** Soles a month that the line saves, or pays more. */
  difSoles: number;
  difAmount: number;
  /** A gift comes with it. */
  bono: boolean;
  bonoId?: string;
  bonoMovilDescription?: string;
  bonoMovilQuantity?: string | number;
  /** "3 meses" */
  bonoMovilExpiration?: string;
  dscto: boolean;
  priceDscto?: number;
  dsctoDescription?: string;
  isPrepaid: boolean;
  isPrepago: boolean;
  isRodived: boolean;
  /** An adviser may have something better before this plan is taken. */
  forRetention: boolean;
  /** Steps from the line's plan: "+2", "0", "-1". */
  jumpNumber?: string;
  social?: SocialHours;
  isRecommended: boolean;

  /** The one plan that shows while the catalogue does not answer. */
  isAcotada?: boolean;
  id?: string;
  name?: string;
  amount?: string | number;
  productType?: string;
}

/** The plan that a customer has picked, and how it was found. */
export interface ChosenMobileOffer extends MobileOffer {
  /** 0 from the recommended plans, 1 from the lists. */
  fromStep: 0 | 1;
  /** 2 for the larger plans, 3 for the smaller ones. */
  moment?: number;
}

/** The same once it is ordered. */
export interface OrderedMobileOffer extends ChosenMobileOffer {
  /** Whose plan it is. */
  line?: SelectedProduct;
  /** The code of its order. */
  uniqueCode?: string;
  contentReason?: string;
  /** The list that it came from. */
  typeOffer?: string;
  /** Soles for leaving the plan early. */
  penaltyAmount?: number;
}
