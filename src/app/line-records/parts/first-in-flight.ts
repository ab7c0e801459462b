import { PendingOrder, RestrictionsReply } from '../../core/restrictions/restrictions';

/** Order that is under way already. A reply without its list does not say that there is none. */
export function firstInFlight(reply: RestrictionsReply | null): PendingOrder | undefined {
  const orders = reply?.orders;
  if (!Array.isArray(orders)) throw new Error('The reply has no list of orders.');
  return orders[0];
}
