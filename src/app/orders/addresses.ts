/** The end of an order of which nobody knows whether it was taken. */
export const UNKNOWN_ORDER = '/intranet/order-unknown';
