import { rowOf } from '../../core/row-of';
import { RequestType } from '../request-kinds';

/** Words for a request on the pages that stop it. */
interface EndWords {
  /** Wish of the customer, in "Para poder … primero debes". */
  wish: string;
  /** Subject on which the assistant is asked. */
  subject: 'TEMPORARY_SUSPENSION' | 'LOW';
  /** Name of the request in analytics. */
  flow: string;
}

const TO_SUSPEND = 'suspender tu servicio';
const SUSPENSION = { wish: TO_SUSPEND, subject: 'TEMPORARY_SUSPENSION' } as const;
const END = { wish: TO_SUSPEND, subject: 'LOW' } as const;
const MOVE: EndWords = { ...END, flow: 'Migracion' };

const WORDS: Readonly<Record<RequestType, EndWords>> = {
  suspension: { ...SUSPENSION, flow: 'Suspension' },
  suspension2: { ...SUSPENSION, flow: 'Suspension2' },
  cancellation: { ...END, flow: 'Baja' },
  cancellation2: { ...END, flow: 'Baja2' },
  migration: MOVE,
  migration2: MOVE,
  temporal_suspension: MOVE,
  services_transfer: MOVE,
  robbery_suspensions: MOVE,
  chip_replacements: MOVE,
  cancel_additional_service: MOVE,
  'bloque-de-canales': MOVE,
  'decos-repetidores': MOVE,
  'reconexion-apc': MOVE,
};

/** Words for a stopper. Offers, and unknown names in an address, have those of a change of plan. */
export const endWords = (key: string): EndWords => rowOf(WORDS, key) ?? MOVE;
