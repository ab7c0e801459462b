/** A switch or a link of a home card. */
export interface WidgetElement {
  /** Null for the switch of the card's own button. */
  elementCode: string | null;
  elementState: boolean;
  elementName?: string;
}

/** One card in the list that the back end gives for a product. */
export interface ProductWidget {
  name: string;
  widgetID: number;
  order: number;
  status: boolean;
  elements?: WidgetElement[];
}

export interface ProductValues {
  placeInstallID?: string;
  ubigeo?: string;
  productType?: string;
  publicId?: string;
  billingAccountBillingMethod?: string;
  billingAccountId?: string;
  originSystem?: string;
  /** "Y" for what belongs to a bundle. */
  indicatorJX?: string;
  internetTechnology?: string;
  id?: string;
  /** The same as the product's `identifier`. */
  productId?: string;
  productOfferingId?: string;
  name?: string;
  /** Soles a month, with tax. */
  productPrice?: number;
  description?: string;
  relatedPartyNationalID?: string;
  codeGvs?: string;
  relatedPartyId?: string;
  relatedPartyHref?: string;
  relatedPartyFullName?: string;
  billingArrangementId?: string;
  /** The day of the month on which the billing cycle begins. */
  cycleBilling?: string | number;
  /** A local day. */
  startDate?: string;
  /** What the plan of a mobile line includes. */
  calls?: string;
  sms?: string;
  group?: string;
}

/** A partner's video subscription. */
export interface OttEntry {
  ottId?: string;
  ottName?: string;
  serviceProviderId?: string;
  productId?: string;
  serviceId?: string;
  billingOfferId?: string;
}

interface Characteristic {
  characteristic: string;
  value: string;
}

export interface Subscription {
  frameworkAgreementId?: string;
  offeringId?: string;
  products?: {
    id?: string;
    name?: string;
    productStatus?: string;
    productCharacteristics?: Characteristic[];
  }[];
}

/** An add-on of a home service. */
export interface Sva {
  /** Id of a device. */
  sapID?: string;
  /** Id of a block of channels. */
  idBillingOffer?: string;
  redeableName?: string;
  ultraWifiModel?: string;
  nameofSVA?: string;
  /** Partner that runs the add-on, if not the operator. */
  plataforma?: string;
  fulfillmentCode?: string;
  description?: string;
  includedInPlans?: boolean;
  tryAndBuyModality?: string;
  isPartOfTheService?: boolean;
  /** Text that the app shows; added when the product is selected. */
  nameAndDescription?: string;
}

export interface SubProduct {
  productType: string;
  publicId?: string;
  planRank?: string;
  planProduct?: string;
  fulfillmentCode?: string;
  accessNilOrderId?: string;
  /** "FTTH" or "Fiber", "HFC", "dsl". */
  accessNetworkTechnology?: string;
  accessAccesID?: string;
  /** "DTH" for satellite television. */
  serviceTechnology?: string;
  addsSVANames?: { name?: string }[];
  values?: Readonly<Record<string, string | undefined>>;
  svaRepeaters?: Sva[];
  svaExternals?: Sva[];
  svaChannels?: Sva[];
  svaDecos?: Sva[];
  subscriptionList?: Subscription[];
}

export interface SuspensionDetail {
  typeAction?: string;
}

/** Fields that an inventory entry and the selected product share, under the back end's names. */
interface ProductFields {
  productID: number;
  status: string;
  productName: string;
  /** Line or service number. */
  identifier: string;
  selectorName?: string;
  order?: number;
  productPS?: string;
  identifierType?: string;
  internetSpeed?: string | number;
  hasPromoSpeed?: boolean;
  commercialInternetSpeed?: string | number;
  promotionalInternetSpeed?: string | number;
  salesID?: string;
  totalPriceWithTax?: string | number;
  totalPrice?: string | number;
  totalPlanRank?: string | number;
  valorDeuda?: unknown;
  accountCode?: string;
  codeService?: string;
  subscriberCode?: string;
  typeRent?: string;
  renovationDate?: string;
  province?: string;
  department?: string;
  district?: string;
  parkType?: string;
  values?: ProductValues;
  /** Members of the bundle, the home service first. */
  productInfo?: ContractedProduct[];
  /** Mobile lines of the bundle. */
  phonesList?: ContractedProduct[];
  subProducts?: SubProduct[];
  suspensionDetail?: SuspensionDetail;
  additionalData?: { key: string; value: string }[];
  ott?: OttEntry[];
  zunfo?: Record<string, string>[];
  /** True for a line that was activated less than a day ago. The app adds this field. */
  isNewDischarge?: boolean;
}

/** One product of the customer's inventory. */
export type ContractedProduct = ProductFields;

/** The money that a prepaid line has left. */
export interface PrepaidBalance {
  /** In soles. */
  amount: number;
  /** The day on which the money expires, as a local YYYY-MM-DD. Despite its name, not a number of days. */
  expirationDays?: string;
}

/** The product that the customer works on. */
export interface SelectedProduct extends ProductFields {
  placeInstallID?: string;
  ubigeo?: string;
  productType?: string;
  publicId?: string;
  billingAccountBillingMethod?: string;
  originSystem?: string;
  indicatorJX?: string;
  internetTechnology?: string;
  nilOrderId?: string;
  /** Widgets that show; the hidden ones are left out. */
  widgets: ProductWidget[] | null;
  balances: unknown[] | null;
  debts: unknown;
  balanceToUp: PrepaidBalance | null;
  svaContracts: Sva[];
  svaExternals: Sva[];
  isSuspend: boolean;
  hasBO: boolean;
  hasZunfo: boolean;
}

/** The part of the bundle that the customer works on: its home service, or one of its lines. */
export interface SelectedJxLine extends ProductFields {
  originSystem?: string;
  indicatorJX?: string;
  internetTechnology?: string;
  widgets: ProductWidget[] | null;
  balances: unknown[] | null;
  isSuspend: boolean;
  hasBO: boolean;
}

/** The inventory's reply to a query by document or by mobile number. */
export interface ProductInventoryResponse {
  status?: string | number;
  documentType?: string;
  documentNumber?: string;
  hogar?: ContractedProduct[];
  mobile?: ContractedProduct[];
  jx?: ContractedProduct[];
  amazon?: ContractedProduct[];
  /** A first entry of "0" marks every product as a new line. */
  additionalData?: { key: string; value: string }[];
}

/** One bill, as the checks before a sale read it. */
export interface DebtEntry {
  /** 1 for a bill that counts as a debt once its day has passed; some back offices send text. */
  expiration?: number | string | boolean;
  /** A local day, "YYYY-MM-DD". */
  dueDate: string;
}

/** The bills of a product. Back offices name the list differently. */
export interface DebtsReply {
  data?: { recibosList?: DebtEntry[]; invoiceList?: DebtEntry[] };
}
