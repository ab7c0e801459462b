import { environment } from '../../../environments/environment';

/** `uri_general_az` goes with `setUrlExternallPath`, the older back ends with `setUrlPathApi`. */
export const CommonApiBase = {
  uri_general_az: environment.apiBases.gateway,
  uri_general: environment.apiBases.common,
} as const;

export const ProvisionBackendBase = {
  uri_general: environment.apiBases.provision,
} as const;

export const OffersBackendBase = {
  offers: environment.apiBases.offers,
} as const;

export const UserBackendBase = {
  uri_general: environment.apiBases.user,
} as const;

export const OrdersBackendBase = {
  uri_general: environment.apiBases.orders,
} as const;

export const WebViewBackendBase = {
  uri_general: environment.apiBases.webView,
} as const;

export const WebAdminApiBase = {
  uri_general: environment.apiBases.webAdmin,
  settings: 'settings/',
} as const;

export const AmazonPrimeApi = {
  uri_general: environment.apiBases.amazonPrime,
  getBono: 'amazonprime/v1/paso1',
  getTyc: 'amazonprime/v1/paso2',
  getValBono: 'amazonprime/v1/paso3',
  getCancelAmazonPrime: 'amazonprime/v2/cancelation',
} as const;

/** This one and the next two go with `setUrlPathApiAzure`. */
export const PushUserApi = {
  uri_general: environment.apiBases.gatewayHost,
  endpoint: 'api-ne-customer-pushuser-oc/v1/user',
} as const;

export const LoyaltyBonusApi = {
  uri_general: environment.apiBases.gatewayHost,
  endPointBonosHome: 'campaign-fidelizacion/v3/getAvailablePromotions',
  endPointCanjearBono: 'campaign-fidelizacion/v3/canjearBono',
} as const;

export const AdvertisingApi = {
  uri_general: environment.apiBases.gatewayHost,
  endpointAdvertises: 'api-ne-customerself-advertising-oc/v1/advertising/v1/advertises',
} as const;

/** Families of the second gateway, with `setUrlPathApiAzureTest`. */
export const BalancesApiBase = {
  uri_general: 'api-ne-customer-balances-oc/',
} as const;

export const DebtsApiBase = {
  uri_general: 'api-ne-customermanagement-debts-oc/',
} as const;

export const RechargesApiBase = {
  uri_general: 'api-ne-customermanagement-recharges-oc/v1/recharges/v1/',
} as const;

export const WebAdminBenefitRechargeApiBase = {
  uri_general: 'api-ne-customer-webadminbenefitrecharge-oc/v1/',
} as const;
