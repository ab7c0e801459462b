import { environment } from '../../environments/environment';

export const ConsumptionApiPaths = {
  data_consumption: 'api-ne-customer-consumptionconvergent-oc/v1/usageconsumption',
} as const;

export const ContractApiPaths = {
  /** A whole address, with `setUrlExternallPath`. */
  contracts: `${environment.apiBases.certificationGateway}/api-ne-documentmanagement-regconduso-oc/v2/searchDocuments`,
} as const;
