/** Holder of the bundle, who asks, and the line by which the back end knows the bundle. */
export interface LmaCustomerRequest {
  documentType: string;
  documentNumber: string;
  phoneJX: string;
}

export interface LmaCustomerCheck {
  /** "OK", "MAX" at the limit of lines, or "Error". */
  identifierType?: string;
}

/** Fields of nearly every reply. The word for a success differs between operations. */
export interface LmaStatusReply<T = unknown> {
  status?: string;
  response?: T;
}

export interface LmaErrorReply {
  code?: string;
}

/** Discounted plan for an additional line. */
export interface LmaOffer {
  plan?: string;
  /** Headline of the plan. */
  internet?: string;
  priceOffer?: string;
  price?: string;
  offerDetail?: LmaOfferDetail;
}

export interface LmaOfferDetail {
  internet?: string;
  /** JSON text with `gigas`, `int` and `comp`. */
  speed?: string;
  /** JSON text with `whatsapp` and `play`. */
  benefits?: string;
  call?: string;
  sms?: string;
}

export interface LmaOwnLinesRequest extends LmaCustomerRequest {
  phonesJX: readonly string[] | null;
}

export interface LmaOwnLines {
  productList?: { phone: string }[];
  /** Record to send back unchanged when the line is added. */
  customer?: Readonly<Record<string, unknown>>;
}

export interface LmaLinePlanRequest extends LmaCustomerRequest {
  phone: string;
  flujo: 'PROPIAS';
}

export interface LmaLinePlan {
  detailPlan?: LmaDetailPlan;
  /** Record to send back unchanged when the line is added. */
  data?: Readonly<Record<string, unknown>>;
}

/** Plan that a line has now; -1 stands for no limit. */
export interface LmaDetailPlan {
  plan?: string;
  price?: string;
  freeData?: number | string;
  interData?: number | string;
  benefits?: string;
  /** Address of a web page. */
  group?: string;
  unlCalls?: number | string;
  sms?: number | string;
  /** Day of the renewal: "DD/MM/YY". */
  renovationDay?: string;
  ciclyBilling?: string;
  penalty?: string;
}

export interface LmaGuestLineRequest extends LmaCustomerRequest {
  phone: string;
  nickname: string;
}

/** Invites a line of another operator, or asks for a new line. For a new line, `phone` is the contact number. */
export interface LmaInvitationRequest {
  phone?: string;
  subscriberJX: {
    nameJX: string;
    documentType: string;
    documentNumber: string;
    phoneJx: string;
  };
  subscriberInv: {
    nameInv: string;
    documentType: string;
    documentNumber: string;
    phone?: string;
  };
}

export interface LmaConditionRequest extends LmaCustomerRequest {
  phone: string;
  email: string;
  ciclyBilling: string;
  data: unknown;
  customer: unknown;
}

/** The holder's own line that joins. The summary adds the e-mail address. */
export type JoiningLine = Omit<LmaConditionRequest, 'email'>;

export interface LmaAffiliatesRequest {
  documentNumber: string;
  documentType: string;
}

export interface LmaAffiliates {
  pendientes?: LmaInvitation[];
  afiliados?: LmaAffiliate[];
  /** Number of lines that can still be added. */
  qtyAvailableLMA?: number | string;
}

export interface LmaInvitation {
  state?: string;
  name?: string;
  phone?: string;
  invitationAcceptedDate?: string;
  /** Whole hours until the invitation expires, as a text. */
  invitationExpirationTime?: string | number;
  numDocumentInv?: string;
  typeDocumentInv?: string;
  token?: string;
  /** 1 when the invitation may be sent again now. */
  forwarding?: number | string;
}

export interface LmaAffiliate {
  phone?: string;
  name?: string;
  affiliationDate?: string;
  /** True when the holder can withdraw the line; only such lines are listed. */
  disenroll?: boolean;
}

export interface LmaDisenrollRequest {
  phoneJx: string;
  motivo: 'soli-appcon';
}

export interface LmaResendRequest {
  phoneJx: string;
  typeDocumentCli: string;
  numDocumentCli: string;
  typeDocumentCliLma: string;
  numDocumentCliLma: string;
  phoneInv: string;
  nickName: string;
}

export interface LmaCancelRequest {
  token: string;
  motivo: 'canc-appcon';
}
