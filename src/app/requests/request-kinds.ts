import { rowOf } from '../core/row-of';
import { RequestHistoryTypes } from './request-labels';

/** A request, as the pages between its menu and its confirmation know it. */
export interface RequestKind {
  /** Above its pages. */
  title: string;
  /** What the back ends call it. */
  transactionType: string;
  /** Filled in on the form for mobile lines, services without internet, add-ons and records. */
  isLineForm: boolean;
  /** Which records the customer asks a copy of. */
  copyOf?: string;
}

const request = (
  title: string,
  transactionType: string,
  more: Partial<RequestKind> = {},
): RequestKind => ({ title, transactionType, isLineForm: true, ...more });

const onInternetForm = { isLineForm: false };

/** By the name under which routes carry it. */
export const REQUEST_KINDS = {
  suspension: request('Suspensión', 'SUSPENSION', onInternetForm),
  cancellation: request('Baja de mi servicio', 'BAJA', onInternetForm),
  migration: request('Cambiar mi plan', 'MIGRATION', onInternetForm),
  suspension2: request('Suspender servicio', 'SUSPENSION'),
  cancellation2: request('Baja de mi servicio', 'BAJA'),
  migration2: request('Cambiar mi plan', 'MIGRATION'),
  temporal_suspension: request(
    'Suspensiones temporales',
    RequestHistoryTypes.DET_HISTORICO_SUSPENSIONES,
    {
      copyOf: 'historial de suspensiones temporales',
    },
  ),
  services_transfer: request(
    'Traslados de mis servicios',
    RequestHistoryTypes.DET_HISTORICO_TRASLADOS,
    {
      copyOf: 'historial de traslado de servicios',
    },
  ),
  robbery_suspensions: request(
    'Suspensiones y bloqueos',
    RequestHistoryTypes.DET_HISTORICO_BLOQUEO_ROBO,
    { copyOf: 'historial de suspensión y bloqueo por robo' },
  ),
  chip_replacements: request(
    'Reposiciones de chip',
    RequestHistoryTypes.DET_HISTORICO_REPOSICION_SIM,
    {
      copyOf: 'historial de reposicion de chip',
    },
  ),
  cancel_additional_service: request('Cancelar servicio adicional', 'SOLICITUD_BAJA_SVA'),
  'bloque-de-canales': request('Solicitar servicio adicional', ''),
  'decos-repetidores': request('Solicitar servicio adicional', ''),
  'reconexion-apc': request('Reactivar mi servicio', 'REACTIVACION_SERVICIO', onInternetForm),
} satisfies Readonly<Record<string, RequestKind>>;

export type RequestType = keyof typeof REQUEST_KINDS;

/** Routes may carry anything. */
export const requestKind = (type: string): RequestKind | undefined => rowOf(REQUEST_KINDS, type);
