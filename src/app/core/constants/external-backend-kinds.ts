/** Outside back ends, each with its own header set. */
export const ExternalBackendKinds = {
  site_address: 1,
  service_availability: 2,
  customer_information: 3,
  work_order: 4,
  scoring: 5,
  sales: 6,
  dovrin: 7,
  geographic_address: 8,
  appoitment: 10,
} as const;

export type ExternalBackendKind = (typeof ExternalBackendKinds)[keyof typeof ExternalBackendKinds];
