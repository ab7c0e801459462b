import { ProductTypes } from '../core/products/product-types';

type Labels = Readonly<Record<number, string>>;

const PREFIXES: Labels = {
  [ProductTypes.DUO_TV_FIJO]: 'Dúo ',
  [ProductTypes.DUO_INTERNET_FIJO]: 'Dúo ',
  [ProductTypes.DUO_TV_INTERNET]: 'Dúo ',
  [ProductTypes.TRIO]: 'Trio ',
  [ProductTypes.JX]: 'Zelkoran Total ',
  [ProductTypes.INTERNET_KETU]: 'Internet ',
  [ProductTypes.TV]: 'TV ',
  [ProductTypes.FIJO]: 'FIJA ',
};

/** Word before the number of a service in requests: "Dúo ", or "Internet " for its internet alone. */
export const getProductNamePrefix = (kind: number, isInternetOnly = false): string =>
  isInternetOnly ? 'Internet ' : (PREFIXES[kind] ?? '');

/** Transaction types of requests for a copy of records. The motives after them are not used. */
export const RequestHistoryTypes = {
  DET_HISTORICO_SUSPENSIONES: 'DETALLE_HISTORICO_SUSPENSIONES',
  DET_HISTORICO_TRASLADOS: 'DETALLE_HISTORICO_TRASLADO_HOGAR',
  DET_HISTORICO_BLOQUEO_ROBO: 'DETALLE_HISTORICO_SUSPENSION_POR_ROBO_MOVIL',
  DET_HISTORICO_REPOSICION_SIM: 'DETALLE_HISTORICO_REPOSICION_SIM',
  SOLICITUD_SUSPENSION_TEMPORAL_APC: 'Toma pedido App - Solicitud suspensión temporal APC',
  SOLICITUD_BAJA_TOTAL: 'Toma pedido App - Solicitud baja final',
  SOLICITUD_CAPL_MIGRA: 'Toma pedido App - Solicitud CAPL o migración',
  SOLICITUD_CONTRATACION_SVA: 'Toma pedido App - Solicitud Contratación SVA',
  SOLICITUD_REACTIVACION_SUSPENSION_APC:
    'Toma pedido App - Solicitud reactivación de suspensión APC',
} as const;
