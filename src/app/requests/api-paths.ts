import { environment } from '../../environments/environment';

export const ClientOrderApiPaths = {
  // the one family without "-oc"
  getClientOrders: 'api-ne-customermanagement-validationconvergent/v1/clientorders',
} as const;

/** With `setUrlExternallPath`. */
export const DEVICE_RENEWAL = `${environment.apiBases.certificationGateway}/api-ne-partnermanagement-partner-oc/v1/partner/v1/productinformation`;
