import { environment } from '../../environments/environment';

export const PlanApiPaths = {
  getMigraOffersDBAz: 'api-ne-customermanagement-offerconvergent-oc/v1/offercatalogdb',
  getRetrieveList: 'api-ne-customermanagement-supportconvergent-oc/v2/keylist',
  appointment: 'api-ne-visor-appointmentmanagementvisor-oc/v3/timeSlots',
  /** Of the older back ends, with `setUrlPathApi`. */
  cambioPlan: `${environment.apiBases.webView}weviews/v1/getPlanChangeURL`,
} as const;
