import { environment } from '../../../../environments/environment';

/** Tells where purchases are announced; a whole address, with `setUrlExternallPath`. */
export const NotificationUrl = `${environment.apiBases.certificationGateway}/api-ne-customer-transactionnotification-oc/v1/notificationParameters`;
