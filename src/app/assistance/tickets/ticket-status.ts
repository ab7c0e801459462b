/** The states of a ticket, as the back end and the app write them. */
export const TicketStatus = {
  CREATED: 'CREATED',
  IN_PROGRESS: 'IN_PROGRESS',
  /** The diagnosis has met an error of its own. */
  WA_DEFAULT: 'WA_DEFAULT',
  SOLVED: 'SOLVED',
  /** The customer has gone on to an adviser. */
  WA_SOLVED: 'WA_SOLVED',
  WHATSAPP: 'WHATSAPP',
  GENERIC: 'GENERIC',
  FAULT: 'FAULT',
  RESET: 'RESET',
  RESET_LENTITUD: 'RESET_LENTITUD',
  RESET_VELOCIDAD: 'RESET_VELOCIDAD',
  RESET_SOLVED: 'RESET_SOLVED',
  RESET_WIFI: 'RESET_WIFI',
  RESET_WIFI_SOLVED: 'RESET_WIFI_SOLVED',
  /** The mobile network was reset. */
  RESET_TOTAL: 'RESET_TOTAL',
  /** The television's signal is being refreshed. */
  REFRESH: 'REFRESH',
  REFRESH_SOLVED: 'REFRESH_SOLVED',
  /** In place of a ticket: the diagnoses of the day are used up. */
  NOT_MORE_TICKETS: 'NOT_MORE_TICKETS',
  WSP_WIFI: 'WHATSAPP_WIFI',
  /** An operation of the home network is done. */
  OK: 'OK',
  WA_WIFI_SOLVED: 'WA_WIFI_SOLVED',
  /** The back end could not register the ticket. */
  ERROR_BACKEND: 'ERROR_BACKEND',
  WA_DEFAULT_SOLVED: 'WA_DEFAULT_SOLVED',
  WA_WIFI_DEFAULT: 'WA_WIFI_DEFAULT',
  WA_WIFI_DEFAULT_SOLVED: 'WA_WIFI_DEFAULT_SOLVED',
  GENERIC_SOLVED: 'GENERIC_SOLVED',
  FAULT_SOLVED: 'FAULT_SOLVED',
} as const;

type Status = string | null | undefined;
const oneOf = (statuses: readonly string[]) => (status: Status) => statuses.includes(status ?? '');
const T = TicketStatus;

/** The back end still works on it, or has stopped on its own. */
export const isInFlight = oneOf([T.CREATED, T.IN_PROGRESS, T.WA_DEFAULT]);
export const isInternetReset = oneOf([
  T.RESET,
  T.RESET_VELOCIDAD,
  T.RESET_WIFI,
  T.RESET_LENTITUD,
  T.RESET_SOLVED,
  T.RESET_WIFI_SOLVED,
]);
export const isTvReset = oneOf([T.RESET, T.RESET_SOLVED, T.REFRESH, T.REFRESH_SOLVED]);

const NEXT: Readonly<Record<string, string>> = {
  [T.WSP_WIFI]: T.WA_WIFI_SOLVED,
  [T.WA_DEFAULT]: T.WA_WIFI_DEFAULT,
  [T.IN_PROGRESS]: T.WA_WIFI_DEFAULT,
  [T.CREATED]: T.WA_WIFI_DEFAULT,
  [T.WA_WIFI_DEFAULT]: T.WA_WIFI_DEFAULT_SOLVED,
};

/** What a home-network ticket becomes when an adviser takes over; empty: nothing is written. */
export const nextTicketState = (status: Status) => (status ? (NEXT[status] ?? '') : null);
