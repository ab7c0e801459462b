/** Address of the error page for bills that cannot be shown or paid. */
export const BILLS_REFUSED = '/receipt-mobile/error-stop';
/** The same after a payment, which has not failed. */
export const BILLS_MISSING = '/receipt-mobile/error-list';
