import { HttpContextToken } from '@angular/common/http';

/**
 * What a request is for. This decides what happens on a bad network:
 * - `ask`: a question. It changes nothing.
 * - `poll`: a question that its caller repeats, or asks without a tap. When the network goes before the answer, it fails,
 *   and no page opens. When there is no network from the start, it is like `ask`.
 * - `send`: it changes something, and may have arrived although no answer came.
 * - `order`: the same for an order or a payment, which takes the back end longer.
 * - `tell`: a mail or a record that follows an order. The customer does not wait for it.
 */
export type Purpose = 'ask' | 'poll' | 'send' | 'order' | 'tell';

export const PURPOSE = new HttpContextToken<Purpose>(() => 'ask');
