import { rowOf } from '../core/row-of';
import { RequestHistoryTypes } from './request-labels';

/** A request, as the pages between its menu and its confirmation know it. */
export interface RequestKind {
  /** Title above its pages. */
  title: string;
  /** Name in the back ends. */
  transactionType: string;
  /**
   * Form in which it is filled in: "internet" for services with internet, "line" for lines, other services,
   * add-ons and records, "own" for one with its own addresses.
   */
  form: 'internet' | 'line' | 'own';
  /** True when the customer reads a summary before it is filed: `kinds/` says which. */
  isSummedUp?: true;
  /** True when it ends with the assistant, who sells what it asks for. */
  isHired?: true;
  /** True when each line of a bundle has its own: the customer chooses one first. */
  isOfOneLine?: true;
  /** Name of the records of which the customer asks a copy. */
  copyOf?: string;
}

/**
 * All kinds, by the name under which routes carry them. The types below make every table ask for its row: the terms,
 * the words of its end, the labels of the form for lines, and `kinds/` where its summary is read first. The compiler
 * asks for no more, so look at the form's fields and at `build-request.ts`, at `menu/menu-entries.ts`, at what stops
 * it (`request-checks.ts`), what the next one reads meanwhile (`ends/stoppers.ts`), and its card among past ones
 * (`history/registered-request.ts`).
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
    isHired: true,
  },
  'decos-repetidores': {
    title: 'Solicitar servicio adicional',
    transactionType: '',
    form: 'line',
    isHired: true,
  },
  'reconexion-apc': {
    title: 'Reactivar mi servicio',
    transactionType: 'REACTIVACION_SERVICIO',
    form: 'own',
  },
} as const satisfies Readonly<Record<string, RequestKind>>;

type Kinds = typeof REQUEST_KINDS;
export type RequestType = keyof Kinds;
/** Names of the kinds whose row fits. */
type With<Row> = { [T in RequestType]: Kinds[T] extends Row ? T : never }[RequestType];

export type InternetFormType = With<{ form: 'internet' }>;
export type LineFormType = With<{ form: 'line' }>;
export type SummaryType = With<{ isSummedUp: true }>;
export type HireType = With<{ isHired: true }>;
export type CopyType = With<{ copyOf: string }>;
/** Kinds that the form for lines files at once. */
export type FiledType = Exclude<LineFormType, SummaryType | HireType>;

/** Kind of a request; undefined for what else an address may carry. */
export const requestKind = (type: string): RequestKind | undefined => rowOf(REQUEST_KINDS, type);

export const isOfOneLine = (type: string): boolean => !!requestKind(type)?.isOfOneLine;

/** True when its pages speak to whoever has a line, or a service without internet. */
export const isOfLine = (type: string): boolean =>
  type === 'migration2' || requestKind(type)?.form === 'line';
