import { environment } from '../../environments/environment';

export const OfferApiPaths = {
  offersQost: 'api-ne-customermanagement-offerconvergent-oc/v1/offercatalogqost',
  offerContingent: 'api-ne-customermanagement-offerconvergent-oc/v1/contingent',
  offer_partial_detailAz: 'api-ne-customermanagement-offerconvergent-oc/v1/offermotortobe',
} as const;

export const ProvisionApiPaths = {
  regulatoryProvision: 'api-ne-customermanagement-provisionconvergent-oc/v1/regulatorytransaction',
  contingent: 'api-ne-customermanagement-provisionconvergent-oc/v1/contingent',
  uniquecode: 'api-ne-customermanagement-provisionconvergent-oc/v1/uniquecode',
  packageMobile: 'api-ne-customermanagement-provisionconvergent-oc/v1/packagemobile',
  blockorder: 'api-ne-customermanagement-provisionconvergent-oc/v1/blockedorder',
  regulatoryConvergent: 'api-ne-customermanagement-regulatoryconvergent-oc/v1/savetransaction',
} as const;

export const ProductHeaderApiPath = 'api-ne-service-orderservices-oc/v1/retrieveProductHeader';

export const ProductInventoryApiPaths = {
  getProductInventory: 'api-ne-customermanagement-productconvergent-oc/v1/productInventoryInfo',
} as const;

/** With `setUrlExternallPath2`. */
export const SalesApiPaths = {
  url_base: environment.apiBases.certificationHost,
  sales: '/api-ne-visor-salesmanagementvisor-oc/v3/sales',
} as const;

const { certificationGateway: gateway } = environment.apiBases;

/** Whole addresses of outside back ends, with `setUrlExternallPath`. */
export const GatewayApiUrls = {
  modify_site: `${gateway}/api-ne-externos-sitemanagement-oc/v1/sites`,
  site_managment: `${gateway}/api-ne-externos-sitemanagement-oc/v1/getAddress`,
  service_availability: `${gateway}/api-ne-servicedomain-serviceavailability-oc/v1/serviceAvailability`,
  customer_information: `${gateway}/api-ne-customerinformation-customerinformation-oc/v1/searchCustomer`,
  work_order_managment: `${gateway}/api-ne-networkresource-workordermanagement-oc/v1/createWO`,
  sales: `${gateway}/api-ne-postsales-transactionevent-oc/v1/events`,
  generate_email: `${gateway}/api-ne-notifications-messages-oc/v1/messages`,
  visor: `${gateway}/api-ne-visor-userinteractionmanagement-oc/v1/userInteractions`,
  penalties: `${gateway}/api-ne-commitment-penalty-management-oc/v1/penalties`,
  geographic_address: `${gateway}/api-ne-frontend-addressvalidationmanagement-oc/v1/geographicAddressValidation`,
} as const;
