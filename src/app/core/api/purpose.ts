import { HttpContextToken } from '@angular/common/http';

/**
 * What a request is for, which says what becomes of it on a bad network:
 * - `ask`: a question. It changes nothing.
 * - `poll`: one that whoever asks it repeats by himself. Cut off, it fails, and no page opens for it.
 * - `send`: it changes something at the operator's, and may have arrived although nobody answers.
 * - `order`: the same, where something is ordered or paid. The work behind it takes longer.
 * - `tell`: a mail or a record that follows what was ordered. Nobody waits for it.
 */
export type Purpose = 'ask' | 'poll' | 'send' | 'order' | 'tell';

export const PURPOSE = new HttpContextToken<Purpose>(() => 'ask');
