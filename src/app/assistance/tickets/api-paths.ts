import { environment } from '../../../environments/environment';

/** Whole addresses, with `setUrlExternallPath`. */
export const TicketApiPaths = {
  averias: `${environment.apiBases.developmentGateway}/api-ne-customer-breakdownsconvergent-oc/v1/tickets`,
} as const;

/** With `setUrlExternallPath2`. */
export const ServiceProblemApiPaths = {
  url_base: environment.apiBases.certificationHost,
  service_management: '/api-ne-durovazadavuvi-serviceproblemmanagement-oc/v1/serviceProblem',
  change_management: '/api-ne-visor-changemanagement-oc/v1/changeRequest',
} as const;
