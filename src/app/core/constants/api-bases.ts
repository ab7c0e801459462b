import { environment } from '../../../environments/environment';

/** `uri_general_az` goes with `setUrlExternallPath`, the older back ends with `setUrlPathApi`. */
export const CommonApiBase = {
  uri_general_az: environment.apiBases.gateway,
  uri_general: environment.apiBases.common,
} as const;

/** With `setUrlPathApiAzure`. */
export const PushUserApi = {
  uri_general: environment.apiBases.gatewayHost,
  endpoint: 'api-ne-customer-pushuser-oc/v1/user',
} as const;

/** Families of the second gateway, with `setUrlPathApiAzureTest`. */
export const BalancesApiBase = {
  uri_general: 'api-ne-customer-balances-oc/',
} as const;

export const DebtsApiBase = {
  uri_general: 'api-ne-customermanagement-debts-oc/',
} as const;
