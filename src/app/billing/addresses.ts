/** Address of the error page for bills that cannot be paid. */
export const BILLS_REFUSED = '/receipt-mobile/error-stop';
/** The same for bills that the customer only wants to read, perhaps after a payment, which has not failed. */
export const BILLS_MISSING = '/receipt-mobile/error-list';
