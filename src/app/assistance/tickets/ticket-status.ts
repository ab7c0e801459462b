/** States of a ticket, as the back end and the app write them. */
export const TicketStatus = {
  CREATED: 'CREATED',
  IN_PROGRESS: 'IN_PROGRESS',
  /** Error of the diagnosis itself. */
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
  /** Reset of the mobile network. */
  RESET_TOTAL: 'RESET_TOTAL',
  /** Refresh of the television's signal, still running. */
  REFRESH: 'REFRESH',
  REFRESH_SOLVED: 'REFRESH_SOLVED',
  /** Answer in place of a ticket: the diagnoses of the day are used up. */
  NOT_MORE_TICKETS: 'NOT_MORE_TICKETS',
  WSP_WIFI: 'WHATSAPP_WIFI',
  /** End of a home-network operation that is done. */
  OK: 'OK',
  WA_WIFI_SOLVED: 'WA_WIFI_SOLVED',
  /** Failure of the back end to register the ticket. */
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

/** True while the back end still works on a ticket, or when its diagnosis has failed. */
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

/** Status that a home-network ticket gets when an adviser takes over; where it is empty, nothing is written. */
export const nextTicketState = (status: Status) => (status ? (NEXT[status] ?? '') : null);
