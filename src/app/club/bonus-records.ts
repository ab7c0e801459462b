/** A bonus on offer. What describes it in the back end's words goes back as it came. */
export interface BonoItem {
  id?: string | number | null;
  description?: string | null;
  responseTrackingCD?: string | null;
  /** What customers read; all of it may hold markup. */
  detail?: {
    detailQuantity?: string;
    detailDuration?: string;
    detailExpiration?: string;
    detailDescription?: string;
  };
}

export interface BonoEligibilityResponse {
  /** "0": there are bonuses. */
  responseCode?: string;
  responseData?: { bonoList?: BonoItem[] };
}

/** The line that a bonus is for. */
export interface BonusLine {
  publicId: string;
  billingMethod?: string;
  productType?: string;
}

export interface BonoEligibilityRequest extends BonusLine {
  debtStatus?: unknown;
  /** Of a game of the club; spelt so. */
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
