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

const TO_SUSPEND = 'suspender tu servicio';
const SUSPENSION = { wish: TO_SUSPEND, subject: 'TEMPORARY_SUSPENSION' } as const;
const CANCELLATION = { wish: TO_SUSPEND, subject: 'LOW' } as const;
const PLAN_CHANGE: StopperWords = { ...CANCELLATION, flow: 'Migracion' };

const WORDS: Readonly<Record<RequestType, StopperWords>> = {
  suspension: { ...SUSPENSION, flow: 'Suspension' },
  suspension2: { ...SUSPENSION, flow: 'Suspension2' },
  cancellation: { ...CANCELLATION, flow: 'Baja' },
  cancellation2: { ...CANCELLATION, flow: 'Baja2' },
  migration: PLAN_CHANGE,
  migration2: PLAN_CHANGE,
  temporal_suspension: PLAN_CHANGE,
  services_transfer: PLAN_CHANGE,
  robbery_suspensions: PLAN_CHANGE,
  chip_replacements: PLAN_CHANGE,
  cancel_additional_service: PLAN_CHANGE,
  'bloque-de-canales': PLAN_CHANGE,
  'decos-repetidores': PLAN_CHANGE,
  'reconexion-apc': PLAN_CHANGE,
};

/** Words for a stopper. Offers, and unknown names in an address, get the words for a change of plan. */
export const stopperWords = (key: string): StopperWords => rowOf(WORDS, key) ?? PLAN_CHANGE;
