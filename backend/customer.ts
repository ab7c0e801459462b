import type { PortRule } from './port-rules.ts';

/** Customer of the operator, with all that its back ends know. Each file in customers/ holds one, as data. */
export interface Customer {
  /** Reason to sign in as this customer; `npm start` prints it. */
  shows: string;
  documentType: 'DNI' | 'CE';
  documentNumber: string;
  /** Password of six digits. */
  password: string;
  firstName: string;
  lastName: string;
  email: string;
  /** Mobile number that receives codes. */
  phone: string;
  /** True for a customer who signs in with that number and a code, and then sees this line alone. */
  byCode?: true;
  /** True for a customer who has products and may register, but cannot sign in by document yet. */
  hasNoAccount?: boolean;
  /** True when the gateway cannot change the password yet, although the customer can sign in. */
  notMigrated?: boolean;
  /** True when the gateway refuses every sign-in of this customer. */
  locked?: boolean;
  /** True when the lines belong to a company, which has its own app: no sign-in by number. */
  corporate?: boolean;
  status: 'active' | 'inactive';
  /** Home services, mobile lines and bundles; the inventory sorts them into its lists by their kind. */
  products: Product[];
  /** Partner video products, which have their own list in the inventory. */
  amazon?: Product[];
  /** Further entries of the inventory. "0" as the first value marks a line that was activated today. */
  additionalData?: { key: string; value: string }[];
  /** Allowances, by line number. */
  balances: Record<string, Balances>;
  /** Bills, by line or service number; a product without an entry owes nothing. */
  bills: Record<string, Bill[]>;
  /** Lines that are paid by a schedule, or could be, by number. */
  schedules?: Record<string, { isOffered?: true; isOn?: true; isPaying?: true }>;
  /** Orders that are under way and block another request, by line or service number. */
  orders?: Record<string, Order[]>;
  /** Requests of earlier times, by line or service number. Those under way are `orders`. */
  requests?: Record<string, RegisteredRequest[]>;
  /** Days that a line may still be suspended this year, by line number; 60 without an entry. */
  suspensionDays?: Record<string, number>;
  /** Sales of the last days, as the sales search finds them. New orders are added. */
  sales?: Sale[];
  /** Soles that leaving the plan costs, by line number. */
  penalties?: Record<string, number>;
  /** Lines that share the bundle's discount, and those that are invited to. */
  extraLines?: ExtraLines;
  /** True when the bank of scores does not know this customer. */
  hasNoScore?: true;
  /** Addresses that are not made up from the product's district, and corrected ones, by `placeInstallID`. */
  sites?: Record<string, Record<string, unknown>>;
  /** Turn at the club's roulette and this month's bonus, by line or service number. */
  bonuses?: Record<string, { hasSpin?: boolean; isRedeemed?: boolean }>;
  /** Partner's video that comes with the plan, by line number: terms accepted, or watching already. */
  partnerVideo?: Record<string, 'accepted' | 'active'>;
  /** Status with the partner whose video a home's plan includes, by the first service of the home. */
  benefits?: Record<string, 'pending' | 'active'>;
  /** Accounts with the brand's streaming, by the service that they are for. */
  streamingAccounts?: Record<string, StreamingAccount>;
  /** What the home advertises in place of the usual offers. */
  advertising?: Advertising[];
  /** Titles of the documents that the operator keeps, by line or service number. */
  documents?: Record<string, string[]>;
  /**
   * Gigabytes used in the last six months, the latest last, by line number; without an entry they are made up.
   */
  dataUse?: Record<string, number[]>;
  /** Result of the last face scan; missing when nobody has tried. */
  digitalIdentity?: {
    status: string;
    digitalIdentity: { status: 'completed' | 'failed'; validationError: { code: string }[] };
  };
  /** Open ports of the modem, by home service. */
  portRules?: Record<string, PortRule[]>;
  /** Fault that disturbs this customer's home today: a power cut, planned works, or a fault nearby. */
  outage?: 'CCEE' | 'TTPP' | 'AAMM';
  /** Makes the back ends write null for everything that this customer does not have, lists too. */
  hasNulls?: true;
  /** Makes the back ends write all numbers of this customer as texts. */
  hasTexts?: true;
  /** Names of widgets that this customer's homes lack, and widgets beside the usual ones. */
  widgets?: { without?: string[]; also?: Widget[] };
}

export interface StreamingAccount {
  email: string;
  /** Name of the service that the account may watch, as in the add-ons. */
  service?: string;
  isActive?: boolean;
  /** True when the operator has recorded the account. */
  isRecorded?: boolean;
}

/** Product as the inventory returns it. */
export interface Product {
  productID: number;
  identifier: string;
  productName: string;
  status: 'active' | 'suspended';
  order: number;
  [field: string]: unknown;
}

export interface Balances {
  balances: Balance[];
  prepaidBalance?: { amount: number; expirationDays: string };
}

export interface Balance {
  group: 'Plan' | 'General' | 'Paquete' | 'Bono';
  name: string;
  type: 'data' | 'voice' | 'sms' | 'app';
  category: 'Limitado' | 'Ilimitado';
  /** Size of the allowance in MB, minutes or messages. */
  maxValue: number;
  consumptionValue: number;
  /** Percentage that is left, although its name says otherwise. */
  consumptionPercentage: number;
  /** Days until the allowance expires. */
  durationTime: number;
}

export interface Bill {
  /** 1 for an overdue bill. */
  expiration: number;
  /** Local day on which the bill is due, YYYY-MM-DD. */
  dueDate: string;
  [field: string]: unknown;
}

export interface Order {
  /** Kind of order: 1 suspension, 2 cancellation, 3 plan change, 4 and 5 other. */
  type: number;
  /** Attention code that the customer was given. */
  uniqueCode: string;
  offerName: string;
  origin: string;
  /** Date and time as the customer reads them: "05/06/2026 10:30". */
  requestDate: string;
  /** Transaction type of the order. Without it the order blocks every other request. */
  of?: string;
}

/** Sale, with the fields that the sales back end has for it. */
export interface Sale {
  id: string;
  /** Status of the sale: "pending", "submitted", "accepted" or another. */
  status: string;
  statusChangeReason?: string;
  /** Date and time of the sale, with an offset or in UTC. */
  creationDate: string;
  source?: string;
  productOffering?: { id?: string; productOfferingPrice?: { name: string }[] };
  /** Operations of the sale. The first names what was sold, such as "CAMBIO DE OFERTA" or "CAMBIO DE PLAN". */
  commercialOperation?: { name: string; product?: { publicId?: string; productType?: string } }[];
  additionalData?: { key: string; value: unknown }[];
}

/** Request as customers see it in their list: the dates are texts. */
export interface RegisteredRequest {
  tipo: number;
  tipoDesc: 'SUSPENSION' | 'BAJA' | 'MIGRACION' | 'ALTA SVA' | 'OTROS';
  estadoDesc: 'EN PROCESO' | 'COMPLETADO' | 'CANCELADO' | 'OTROS';
  fechaSolicitud: string;
  dias?: number;
  productName?: string;
  fechaSuspension?: string;
  fechaReconexion?: string;
  fechaBaja?: string;
}

export interface ExtraLines {
  pendientes: {
    state: 'CREADO PARCIALMENTE' | 'VALIDADO PARCIALMENTE' | 'VALIDADO REGULAR';
    name: string;
    phone: string;
    invitationAcceptedDate?: string;
    /** Hours until the invitation expires, as a text. */
    invitationExpirationTime: string;
    numDocumentInv: string;
    typeDocumentInv: 'DNI';
    token: string;
    /** 1 when the invitation can be sent again. */
    forwarding: 0 | 1;
  }[];
  afiliados: { phone: string; name: string; affiliationDate: string; disenroll: boolean }[];
}

export interface Advertising {
  id: string;
  type: 'CARRUSEL_HOME' | 'HUNTER' | 'POPUP_CARRUSEL';
  /**
   * Content of the template. Its addresses begin with "{content}" or "{pages}", which stand for this server's.
   */
  body: Record<string, unknown>;
}

export interface Widget {
  name: string;
  widgetID: number;
  order: number;
  status: boolean;
  /** Switches of the widget; one without a code is for the card's own button. */
  elements?: { elementCode: string | null; elementState: boolean; elementName: string }[];
}
