/** Address of the error page for bills that cannot be shown or paid. */
export const BILLS_REFUSED = '/receipt-mobile/error-stop';
