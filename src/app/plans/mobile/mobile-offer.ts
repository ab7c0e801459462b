/** A plan for a mobile line, as the catalogue sends it. */
export interface MobileCatalogueOffer {
  offeringId: string | number;
  planName?: string;
  productName?: string;
  /** Soles a month. */
  productPriceWithTax: number;
  /** Dearer than the line's plan, as dear, or cheaper. */
  gradeType: 'UP' | 'REPO' | 'DOWN';
  flagIlimitado?: string | number;
  moreDetails?: MobilePlanDetails;
  bonos?: MobileBonus[] | null;
  discounts?: { discountName?: string; discountAmountWithTax: string | number }[] | null;
  additionalData?: { key: string; value: string }[] | null;
}

export interface MobilePlanDetails {
  /** Gigabytes. */
  cantidadInternet?: string | number;
  planRpm?: string;
  planSms?: string;
  planInternet?: string;
  /** "GRUPO 3": which apps are included. */
  grupo?: string;
  beneficios?: string;
  nroGroup?: number;
  imgSocialMedia?: string;
}

export interface MobileBonus {
  bonoId?: string | number;
  bonoDescription?: string;
  bonoDataSpeed?: string | number;
  /** Months. */
  bonoDuration?: string | number;
  bonoImageUrl?: string;
}

/** What the catalogue orders, behind an offer. */
export interface RawMobileOffering {
  id?: string | number;
  name?: string;
  productOfferingPrice?: {
    id?: string | number;
    additionalData?: { key: string; value: string }[];
  }[];
  [field: string]: unknown;
}

/** Hours that the plan's data last in each app, as text. */
export interface SocialHours {
  netflix: string;
  youtube: string;
  tiktok: string;
}

/**
 * A plan as the plan change shows it. All its steps share the same records and write on them, and they
 * are stored as JSON: no signals, no copies.
 */
export interface MobileOffer extends Partial<Omit<MobileCatalogueOffer, 'gradeType' | 'bonos'>> {
  productPriceWithTax: number;
  gradeType: string;
  bonos?: MobileBonus[] | null;
  simpleName: string;
  /** The name on one or two lines. */
  showName: string[];
  /** As `gradeType`; the restricted offer compares its own price. */
  typePlan: string;
  datosIlimitados?: boolean;
  responseAllMotor?: RawMobileOffering;
  /** Gigabytes that the line loses, or gains. */
  difMegas?: number;
  difPositiveMegas?: number;
  isMegasPositive?: boolean;
  /** Soles a month that the line saves, or pays more. */
  difSoles?: number;
  difAmount?: number;
  rpmDescripcion?: string;
  smsDescripcion?: string;
  bono?: boolean;
  bonoId?: string | number;
  bonoMovilDescription?: string;
  bonoMovilQuantity?: string | number;
  bonoMovilExpiration?: string;
  bonoMovilUrl?: string;
  dscto?: boolean;
  priceDscto?: number;
  dsctoDescription?: string;
  isPrepaid?: boolean;
  isPrepago?: boolean;
  isRodived?: boolean;
  /** An adviser may have something better before this plan is taken. */
  forRetention?: boolean;
  /** Steps from the line's plan: "+2", "0", "-1". */
  jumpNumber?: string;
  social?: SocialHours;
  isRecommended?: boolean;
  isExpanded?: boolean;
  status?: boolean;

  // the one offer that shows while the catalogue does not answer
  isAcotada?: boolean;
  id?: string | number;
  name?: string;
  amount?: number;
  productType?: string;
  imageURL?: string;

  // how the customer came to it
  /** 0 from the recommended plans, 1 from the lists. */
  fromStep?: number;
  /** 2 for larger plans, 3 for smaller ones. */
  moment?: number;
  contentReason?: string;
  /** The code of its order. */
  uniqueCode?: string;
}
