import { environment } from '../../../environments/environment';

const { certificationGateway: certification, developmentGateway: development } =
  environment.apiBases;

/** Whole addresses of outside back ends, with `setUrlExternallPath`. */
export const GatewayApiUrls = {
  modify_site: `${certification}/api-ne-externos-sitemanagement-oc/v1/sites`,
  site_managment: `${certification}/api-ne-externos-sitemanagement-oc/v1/getAddress`,
  service_availability: `${certification}/api-ne-servicedomain-serviceavailability-oc/v1/serviceAvailability`,
  customer_information: `${certification}/api-ne-customerinformation-customerinformation-oc/v1/searchCustomer`,
  scoring: `${certification}/fe/customer/v3/score`,
  work_order_managment: `${certification}/api-ne-networkresource-workordermanagement-oc/v1/createWO`,
  sales: `${certification}/api-ne-postsales-transactionevent-oc/v1/events`,
  dovrin: `${certification}/api-ne-partnermanagement-partner-oc/v1/partner/v1/productinformation`,
  penalties: `${certification}/api-ne-commitment-penalty-management-oc/v1/penalties`,
  contracts: `${certification}/api-ne-documentmanagement-regconduso-oc/v2/searchDocuments`,
  generate_email: `${certification}/api-ne-notifications-messages-oc/v1/messages`,
  generate_token: `${certification}/api-ne-custom-tokenconvergent-oc/v1/token`,
  validate_token: `${certification}/api-ne-custom-tokenconvergent-oc/v1/validationtoken`,
  visor: `${certification}/api-ne-visor-userinteractionmanagement-oc/v1/userInteractions`,
  averias: `${development}/api-ne-customer-breakdownsconvergent-oc/v1/tickets`,
  geographic_address: `${certification}/api-ne-frontend-addressvalidationmanagement-oc/v1/geographicAddressValidation`,
} as const;
