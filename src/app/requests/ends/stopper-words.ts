import { rowOf } from '../../core/row-of';
import { RequestType } from '../request-kinds';

/** Words for a request on the pages that stop it. */
interface StopperWords {
  /** Wish of the customer, in "Para poder … primero debes". */
  wish: string;
  /** Subject on which the assistant is asked. */
  subject: 'TEMPORARY_SUSPENSION' | 'LOW';
  /** Name of the request in analytics. */
  flow: string;
}

const SUSPENSION = { wish: 'suspender tu servicio', subject: 'TEMPORARY_SUSPENSION' } as const;
const CANCELLATION = { wish: 'dar de baja tu servicio', subject: 'LOW' } as const;
const PLAN_CHANGE: StopperWords = { wish: 'cambiar de plan', subject: 'LOW', flow: 'Migracion' };
const OTHER: StopperWords = { ...PLAN_CHANGE, wish: 'hacer esta solicitud' };

const WORDS: Readonly<Record<RequestType, StopperWords>> = {
  suspension: { ...SUSPENSION, flow: 'Suspension' },
  suspension2: { ...SUSPENSION, flow: 'Suspension2' },
  cancellation: { ...CANCELLATION, flow: 'Baja' },
  cancellation2: { ...CANCELLATION, flow: 'Baja2' },
  migration: PLAN_CHANGE,
  migration2: PLAN_CHANGE,
  temporal_suspension: OTHER,
  services_transfer: OTHER,
  robbery_suspensions: OTHER,
  chip_replacements: OTHER,
  cancel_additional_service: OTHER,
  'bloque-de-canales': OTHER,
  'decos-repetidores': OTHER,
  'reconexion-apc': OTHER,
};

/** Words for a stopper. Offers, and unknown names in an address, have none of their own. */
export const stopperWords = (key: string): StopperWords => rowOf(WORDS, key) ?? OTHER;
