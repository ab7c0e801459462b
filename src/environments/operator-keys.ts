import type { BackEndKeys } from './back-end-keys';

// Keys by which the operator's back ends know the app. A build uses only the keys of its own back ends, and
// does not start while one of them is empty.

export const productionKeys: BackEndKeys = {
  gatewayPublicKey: '',
  clientId: '',
  clientSecret: '',
  serviceId: '',
  pId: '',
  basicAuth: '',
  subscriptions: {
    gateway: '',
    signIn: '',
    comPro: '',
    penalties: '',
    site_address: '',
    service_availability: '',
    customer_information: '',
    work_order: '',
    scoring: '',
    sales: '',
    dovrin: '',
    geographic_address: '',
    appoitment: '',
  },
  accounts: { key: '', vector: '' },
  schedulePayment: {
    serviceId: '',
    application: '',
    pid: '',
    pagePath: '',
    debitPath: '',
    offerPath: '',
  },
  documentCheckPassword: '',
  productHeader: { userLogin: '', idMessage: '' },
  documentSearch: { ipAddress: '' },
  formerSignInClientId: '',
};

/** Keys for the operator's test back ends. */
export const certificationKeys: BackEndKeys = {
  gatewayPublicKey: '',
  clientId: '',
  clientSecret: '',
  serviceId: '',
  pId: '',
  basicAuth: '',
  subscriptions: {
    gateway: '',
    signIn: '',
    comPro: '',
    penalties: '',
    site_address: '',
    service_availability: '',
    customer_information: '',
    work_order: '',
    scoring: '',
    sales: '',
    dovrin: '',
    geographic_address: '',
    appoitment: '',
  },
  accounts: { key: '', vector: '' },
  schedulePayment: {
    serviceId: '',
    application: '',
    pid: '',
    pagePath: '',
    debitPath: '',
    offerPath: '',
  },
  documentCheckPassword: '',
  productHeader: { userLogin: '', idMessage: '' },
  documentSearch: { ipAddress: '' },
  formerSignInClientId: '',
};
