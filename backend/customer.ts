import type { PortRule } from './port-rules.ts';

/** What the operator knows of one customer. Each file in customers/ holds one of them, as data. */
export interface Customer {
  /** What somebody who signs in as this customer gets to see; `npm start` prints it. */
  shows: string;
  documentType: 'DNI' | 'CE';
  documentNumber: string;
  /** Six digits. */
  password: string;
  firstName: string;
  lastName: string;
  email: string;
  /** The mobile number that receives codes. */
  phone: string;
  /** Signs in with that number and a code, and then sees this line alone. */
  byCode?: true;
  /** Has products and may register; until then no sign-in by document. */
  hasNoAccount?: boolean;
  /** Signs in, but the gateway cannot change the password yet. */
  notMigrated?: boolean;
  /** The gateway refuses every sign-in of this customer. */
  locked?: boolean;
  /** The lines belong to a company, which has an app of its own: no sign-in by number. */
  corporate?: boolean;
  status: 'active' | 'inactive';
  /** Home services, mobile lines and bundles; the inventory sorts them into its lists by their kind. */
  products: Product[];
  /** Partner video products, a list of their own in the inventory. */
  amazon?: Product[];
  /** The inventory's depth entry first; a value of "0" marks a line that was activated today. */
  additionalData?: { key: string; value: string }[];
  /** Allowances by line number. */
  balances: Record<string, Balances>;
  /** Bills by line or service number; a product without an entry owes nothing. */
  bills: Record<string, Bill[]>;
  /** Lines that are paid by a schedule, or could be. */
  schedules?: Record<string, { isOffered?: true; isOn?: true; isPaying?: true }>;
  /** By line or service number: what is under way and blocks another request. */
  orders?: Record<string, Order[]>;
  /** By line or service number: requests of earlier times. Those under way are `orders`. */
  requests?: Record<string, RegisteredRequest[]>;
  /** By line: how long it may still be suspended this year; 60 days without an entry. */
  suspensionDays?: Record<string, number>;
  /** What was sold to the customer lately, as the sales search finds it. Orders that are taken join it. */
  sales?: Sale[];
  /** By line: soles that leaving its plan costs. */
  penalties?: Record<string, number>;
  /** Lines that share the bundle's discount, and those that are invited to. */
  extraLines?: ExtraLines;
  /** The bank of scores does not know this customer. */
  hasNoScore?: true;
  /** By `placeInstallID`: addresses that are not made up from the product's district, and corrected ones. */
  sites?: Record<string, Record<string, unknown>>;
  /** By line or service number: a turn at the club's roulette, and this month's bonus. */
  bonuses?: Record<string, { hasSpin?: boolean; isRedeemed?: boolean }>;
  /** By line, the partner's video that comes with its plan: terms accepted, or watching already. */
  partnerVideo?: Record<string, 'accepted' | 'active'>;
  /** By the first service of a home: how it stands with the partner whose video its plan includes. */
  benefits?: Record<string, 'pending' | 'active'>;
  /** By the service that they are for: the customer's accounts with the brand's streaming. */
  streamingAccounts?: Record<string, StreamingAccount>;
  /** What the home advertises in place of the usual offers. */
  advertising?: Advertising[];
  /** By line or service number: the titles of the documents that the operator keeps of it. */
  documents?: Record<string, string[]>;
  /** By mobile line: gigabytes of the last six months, the latest last; without an entry they are made up. */
  dataUse?: Record<string, number[]>;
  /** What the face scan has found so far; without it nobody has tried. */
  digitalIdentity?: {
    status: string;
    digitalIdentity: { status: 'completed' | 'failed'; validationError: { code: string }[] };
  };
  /** By home service: which of its modem's ports are open already. */
  portRules?: Record<string, PortRule[]>;
  /** What disturbs this customer's home today: a power cut, planned works, or a fault nearby. */
  outage?: 'CCEE' | 'TTPP' | 'AAMM';
  /** The back ends write null for everything that this customer does not have, lists too. */
  hasNulls?: true;
  /** The back ends write all numbers of this customer as texts. */
  hasTexts?: true;
  /** Widget names that the home of this customer's products lacks, or has beside the usual ones. */
  widgets?: { without?: string[]; also?: Widget[] };
}

export interface StreamingAccount {
  email: string;
  /** The service that it may watch, as add-ons name it. */
  service?: string;
  isActive?: boolean;
  /** The operator has it in his books. */
  isRecorded?: boolean;
}

/** One product as the inventory returns it. */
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
  /** MB, minutes or messages. */
  maxValue: number;
  consumptionValue: number;
  /** What is left, in percent, whatever its name says. */
  consumptionPercentage: number;
  /** Days until it expires. */
  durationTime: number;
}

export interface Bill {
  /** 1 when it is overdue. */
  expiration: number;
  /** A local day, YYYY-MM-DD. */
  dueDate: string;
  [field: string]: unknown;
}

export interface Order {
  /** 1 suspension, 2 cancellation, 3 plan change, 4 and 5 other. */
  type: number;
  /** The attention code that the customer was given. */
  uniqueCode: string;
  offerName: string;
  origin: string;
  /** As the customer reads it: "05/06/2026 10:30". */
  requestDate: string;
  /** As which transaction type it was taken. Without it, whatever is asked for, it stands in the way. */
  of?: string;
}

/** One sale, with what else the sales back end says of it. */
export interface Sale {
  id: string;
  /** "pending", "submitted", "accepted" or another. */
  status: string;
  statusChangeReason?: string;
  /** A moment with its offset, or in UTC. */
  creationDate: string;
  source?: string;
  productOffering?: { id?: string; productOfferingPrice?: { name: string }[] };
  /** The first operation names what was sold, such as "CAMBIO DE OFERTA" or "CAMBIO DE PLAN". */
  commercialOperation?: { name: string; product?: { publicId?: string; productType?: string } }[];
  additionalData?: { key: string; value: unknown }[];
}

/** As customers see it in their list: the dates are texts. */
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
    /** Hours, as a text. */
    invitationExpirationTime: string;
    numDocumentInv: string;
    typeDocumentInv: 'DNI';
    token: string;
    /** 1 when it can go out again. */
    forwarding: 0 | 1;
  }[];
  afiliados: { phone: string; name: string; affiliationDate: string; disenroll: boolean }[];
}

export interface Advertising {
  id: string;
  type: 'CARRUSEL_HOME' | 'HUNTER' | 'POPUP_CARRUSEL';
  /** Its addresses begin with "{content}" or "{pages}", this server's. */
  body: Record<string, unknown>;
}

export interface Widget {
  name: string;
  widgetID: number;
  order: number;
  status: boolean;
  /** Without a code it switches the card's own button. */
  elements?: { elementCode: string | null; elementState: boolean; elementName: string }[];
}
