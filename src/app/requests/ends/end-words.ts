import { rowOf } from '../../core/row-of';
import { RequestType } from '../request-kinds';

/** How the pages that stop a request speak of it. */
interface EndWords {
  /** "Para poder … primero debes": what the customer wanted. */
  wish: string;
  /** What the assistant is asked about. */
  subject: 'TEMPORARY_SUSPENSION' | 'LOW';
  /** To analytics. */
  flow: string;
}

const TO_SUSPEND = 'suspender tu servicio';
const row = (flow: string, subject: EndWords['subject'] = 'LOW', wish = TO_SUSPEND): EndWords => ({
  wish,
  subject,
  flow,
});
const MOVE = row('Migracion');

const WORDS: Readonly<Record<RequestType, EndWords>> = {
  suspension: row('Suspension', 'TEMPORARY_SUSPENSION'),
  suspension2: row('Suspension2', 'TEMPORARY_SUSPENSION'),
  cancellation: row('Baja'),
  cancellation2: row('Baja2'),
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

/** A stopper may also be of an offer, and its address may say anything. */
export const endWords = (key: string): EndWords => rowOf(WORDS, key) ?? MOVE;
