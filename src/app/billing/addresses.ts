/** Address of the page that says that the bills, or their payment, cannot be had, and leads home. */
export const BILLS_REFUSED = '/receipt-mobile/error-stop';
