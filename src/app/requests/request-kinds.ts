import { rowOf } from '../core/row-of';
import { RequestHistoryTypes } from './request-labels';

/** Facts of a kind of request, for the pages between the menu and the confirmation. */
export interface RequestKind {
  /** Title above its pages. */
  title: string;
  /** Name in the back ends. */
  transactionType: string;
  /**
   * Form to fill in: "internet" for services with internet; "line" for lines, other services, add-ons and records;
   * "own" for a form of its own.
   */
  form: 'internet' | 'line' | 'own';
  /** True when the customer confirms a summary before the request is sent; `kinds/` has its texts. */
  isSummedUp?: true;
  /** True when the app only leads to the assistant, who sells the add-on. */
  isLeftToAssistant?: true;
  /** True when a bundle has these records for each mobile line: the customer chooses a line first. */
  isOfOneLine?: true;
  /** Name of the records, in a request for a copy of them. */
  copyOf?: string;
}

/**
 * All kinds of request, by their name in addresses.
 *
 * For a new kind the compiler asks for rows in other tables: its terms, the texts of its stopper, its labels in the
 * form for lines, and its summary in `kinds/`. It does not ask for the rest: the fields of the form,
 * `build-request.ts`, `menu/menu-entries.ts`, the check before it (`request-checks.ts`), the stopper for a second
 * request (`ends/stoppers.ts`), and its card in the history (`history/registered-request.ts`).
 */
export const REQUEST_KINDS = {
  suspension: {
    title: 'Suspensión',
    transactionType: 'SUSPENSION',
    form: 'internet',
    isSummedUp: true,
  },
  cancellation: {
    title: 'Baja de mi servicio',
    transactionType: 'BAJA',
    form: 'internet',
    isSummedUp: true,
  },
  migration: { title: 'Cambiar mi plan', transactionType: 'MIGRATION', form: 'own' },
  suspension2: {
    title: 'Suspender servicio',
    transactionType: 'SUSPENSION',
    form: 'line',
    isSummedUp: true,
  },
  cancellation2: { title: 'Baja de mi servicio', transactionType: 'BAJA', form: 'line' },
  migration2: { title: 'Cambiar mi plan', transactionType: 'MIGRATION', form: 'own' },
  temporal_suspension: {
    title: 'Suspensiones temporales',
    transactionType: RequestHistoryTypes.DET_HISTORICO_SUSPENSIONES,
    form: 'line',
    copyOf: 'historial de suspensiones temporales',
  },
  services_transfer: {
    title: 'Traslados de mis servicios',
    transactionType: RequestHistoryTypes.DET_HISTORICO_TRASLADOS,
    form: 'line',
    copyOf: 'historial de traslado de servicios',
  },
  robbery_suspensions: {
    title: 'Suspensiones y bloqueos',
    transactionType: RequestHistoryTypes.DET_HISTORICO_BLOQUEO_ROBO,
    form: 'line',
    isOfOneLine: true,
    copyOf: 'historial de suspensión y bloqueo por robo',
  },
  chip_replacements: {
    title: 'Reposiciones de chip',
    transactionType: RequestHistoryTypes.DET_HISTORICO_REPOSICION_SIM,
    form: 'line',
    isOfOneLine: true,
    copyOf: 'historial de reposicion de chip',
  },
  cancel_additional_service: {
    title: 'Cancelar servicio adicional',
    transactionType: 'SOLICITUD_BAJA_SVA',
    form: 'line',
  },
  'bloque-de-canales': {
    title: 'Solicitar servicio adicional',
    transactionType: '',
    form: 'line',
    isLeftToAssistant: true,
  },
  'decos-repetidores': {
    title: 'Solicitar servicio adicional',
    transactionType: '',
    form: 'line',
    isLeftToAssistant: true,
  },
  'reconexion-apc': {
    title: 'Reactivar mi servicio',
    transactionType: 'REACTIVACION_SERVICIO',
    form: 'own',
  },
} as const satisfies Readonly<Record<string, RequestKind>>;

type Kinds = typeof REQUEST_KINDS;
export type RequestType = keyof Kinds;
/** Names of the kinds whose row has the fields of `Row`. */
type With<Row> = { [T in RequestType]: Kinds[T] extends Row ? T : never }[RequestType];

export type InternetFormType = With<{ form: 'internet' }>;
export type LineFormType = With<{ form: 'line' }>;
export type SummaryType = With<{ isSummedUp: true }>;
export type OfferedAddOnType = With<{ isLeftToAssistant: true }>;
export type CopyType = With<{ copyOf: string }>;
/** Kinds that the form for lines sends itself, without a summary. */
export type FiledType = Exclude<LineFormType, SummaryType | OfferedAddOnType>;

/** Kind of a request by its name in an address; undefined for an unknown name. */
export const requestKind = (type: string): RequestKind | undefined => rowOf(REQUEST_KINDS, type);

export const isOfOneLine = (type: string): boolean => !!requestKind(type)?.isOfOneLine;

/** True for `migration2` and requests from the form for lines: their errors and stoppers have other texts. */
export const hasLineFormTexts = (type: string): boolean =>
  type === 'migration2' || requestKind(type)?.form === 'line';
