/** Bonus on offer. Its id, description and tracking code go back unchanged when it is redeemed. */
export interface BonoItem {
  id?: string | number | null;
  description?: string | null;
  responseTrackingCD?: string | null;
  /** Texts for the customer; all of them may hold markup. */
  detail?: {
    detailQuantity?: string;
    detailDuration?: string;
    detailExpiration?: string;
    detailDescription?: string;
  };
}

export interface BonoEligibilityResponse {
  /** "0" when there are bonuses. */
  responseCode?: string;
  responseData?: { bonoList?: BonoItem[] };
}

/** Line that a bonus is for. */
export interface BonusLine {
  publicId: string;
  billingMethod?: string;
  productType?: string;
}

export interface BonoEligibilityRequest extends BonusLine {
  debtStatus?: unknown;
  /** Name of a game of the club; the back end spells the field so. */
  marketingCampaingId?: string;
}

export interface BonoAdditionalData {
  originSystem: string;
  accountId?: string;
  customerId?: string;
  isBundle: boolean;
  landline: string | null;
  broadband: string | null;
  cableTv: string | null;
}

export interface BonoRedemptionRequest {
  bonoId?: string | number | null;
  description?: string | null;
  responseTrackingCD?: string | null;
  email: string | null;
  marketingCampaingId?: string;
  publicId?: string;
  billingMethod?: string;
  additionalData: BonoAdditionalData | null;
}
