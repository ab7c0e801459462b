/** Who asks: the holder of the bundle, and the line by which the back end knows the bundle. */
export interface LmaCustomerRequest {
  documentType: string;
  documentNumber: string;
  phoneJX: string;
}

export interface LmaCustomerCheck {
  /** "OK", "MAX" at the limit of lines, or "Error". */
  identifierType?: string;
}

/** What nearly every reply says; the word for a success differs from operation to operation. */
export interface LmaStatusReply<T = unknown> {
  status?: string;
  response?: T;
}

export interface LmaErrorReply {
  code?: string;
}

/** The discounted plan. */
export interface LmaOffer {
  plan?: string;
  /** Its headline. */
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
  /** Goes back as it came when the line is taken in. */
  customer?: Readonly<Record<string, unknown>>;
}

export interface LmaLinePlanRequest extends LmaCustomerRequest {
  phone: string;
  flujo: 'PROPIAS';
}

export interface LmaLinePlan {
  detailPlan?: LmaDetailPlan;
  /** Goes back as it came when the line is taken in. */
  data?: Readonly<Record<string, unknown>>;
}

/** What a line has now; -1 stands for no limit. */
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
  /** "DD/MM/YY" */
  renovationDay?: string;
  ciclyBilling?: string;
  penalty?: string;
}

export interface LmaGuestLineRequest extends LmaCustomerRequest {
  phone: string;
  nickname: string;
}

/** A line that is still to come: from another operator, or a new one, whose contact is `phone`. */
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

/** The own line that joins, as its summary shows it. */
export type JoiningLine = Omit<LmaConditionRequest, 'email'>;

export interface LmaAffiliatesRequest {
  documentNumber: string;
  documentType: string;
}

export interface LmaAffiliates {
  pendientes?: LmaInvitation[];
  afiliados?: LmaAffiliate[];
  /** How many more lines there is room for. */
  qtyAvailableLMA?: number | string;
}

export interface LmaInvitation {
  state?: string;
  name?: string;
  phone?: string;
  invitationAcceptedDate?: string;
  /** Whole hours that are left, as a text. */
  invitationExpirationTime?: string | number;
  numDocumentInv?: string;
  typeDocumentInv?: string;
  token?: string;
  /** 1 when it may be sent again now. */
  forwarding?: number | string;
}

export interface LmaAffiliate {
  phone?: string;
  name?: string;
  affiliationDate?: string;
  /** Only such lines are listed. */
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
