import { PendingOrder, RestrictionsReply } from '../../core/restrictions/restrictions';

/** First order that is under way. A reply without a list fails: it does not say that there is no order. */
export function firstInFlight(reply: RestrictionsReply | null): PendingOrder | undefined {
  const orders = reply?.orders;
  if (!Array.isArray(orders)) throw new Error('The reply has no list of orders.');
  return orders[0];
}
