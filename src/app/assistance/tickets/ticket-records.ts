/** Entry that the back end adds to a ticket. When two have the same key, the later one counts. */
export interface TicketEntry {
  key: string;
  value?: string;
}

/** Request that creates a ticket. */
export interface TroubleTicket {
  priority: 3;
  type: 'TroubleTicket';
  description: 'averia' | 'WIFI';
  severity: 'catastrophic' | 'minor';
  subOperation?: string;
  bandFrequency?: '2.4' | '5';
  ssidWifi?: string;
  passwordWifi?: string;
  channel: { name: string; id: string };
  relatedObject: { involvement: string | null; reference: string | null };
  additionalData: { key: string; value: unknown }[];
}

export type TicketId = string | number;

export interface CreatedTicket {
  id?: TicketId;
  ticketStatus?: string;
}

/** Open ticket of a service; a record without an id when there is none. */
export interface OpenTicket {
  ticketId?: TicketId;
  ticketStatus?: string;
  additionalData?: TicketEntry[];
}

export interface TicketState<Device = unknown> {
  id?: TicketId;
  ticketStatus?: string;
  /** "HOME" for the home network's tickets. */
  type?: string;
  /** Status before this one; for the home network "YES" or "NO": whether the device could be reached. */
  preStatus?: string;
  creationDate?: string;
  additionalData?: TicketEntry[];
  /** Devices that an operation of the home network has found. */
  devices?: Device[];
}

/** True for an answer that tells nothing. */
export const isEmptyState = (state: TicketState) => !Object.keys(state).length;

/** Value of an entry, by its key. */
export const entryOf = (entries: readonly TicketEntry[] | undefined, key: string) =>
  entries?.findLast((entry) => entry.key === key)?.value;
