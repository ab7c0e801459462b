import type { BackEndKeys } from './back-end-keys';

/** Keys by which the local back end knows the app. No other back end accepts them. */
export const localKeys: BackEndKeys = {
  // the private key to this one is backend/keys/gateway.pem
  gatewayPublicKey:
    'MIIBIjANBgkqhkiG9w0BAQEFAAOCAQ8AMIIBCgKCAQEApb5vQK+U5IbHO6nwGABbIYZduLSe0TQRUZ1O7ecs+/eBUFASv3eEM/YosAI11eKuPlRYKTGcnuECOazyNMyp+3qUo/hkRzAZpZgcruH4IUspntOhUp6TsSEEvyMunkSSEaPZAtohkLSiX08YKzdhlVCsMK71yWyqqkWJmxfl+0xKHqjQmbkPbSOYYS+vzyTbHGakX7uxl41ov9bGvm9H+8WexPb2QMZq/Jvo8k+zmiGie3jV/pNHcUwdcxomOzRf4IfTIk6RNQHw8sI1dnMAS+6YcPP4vZjHSxH7I+vTAg4OabQOlodZ1jcfbDTRRif4Ervo4knCaVYVG858lOp1kwIDAQAB',
  clientId: 'local clientId',
  clientSecret: 'local clientSecret',
  serviceId: '00000000-0000-4000-8000-000000000001',
  pId: '00000000-0000-4000-8000-000000000002',
  basicAuth: 'bG9jYWw6bG9jYWw=',
  subscriptions: {
    gateway: 'local gateway',
    signIn: 'local signIn',
    comPro: 'local comPro',
    penalties: 'local penalties',
    site_address: 'local site address',
    service_availability: 'local service availability',
    customer_information: 'local customer information',
    work_order: 'local work order',
    scoring: 'local scoring',
    sales: 'local sales',
    dovrin: 'local dovrin',
    geographic_address: 'local geographic address',
    appoitment: 'local appoitment',
  },
  accounts: {
    key: '6c6f63616c206b6579206f662073747265616d696e67206163636f756e747321',
    vector: '6c6f63616c20766563746f7220313662',
  },
  schedulePayment: {
    serviceId: '00000000-0000-4000-8000-000000000003',
    application: 'MIZELKORAN',
    pid: '00000000-0000-4000-8000-000000000004',
    pagePath: 'local/schedulePaymentIframe',
    debitPath: 'local/debitoAutomatico',
    offerPath: 'local/flagSchedulePayment',
  },
  documentCheckPassword: '000000',
  productHeader: { userLogin: 'local login', idMessage: 'local message' },
  documentSearch: { ipAddress: '10.0.0.1' },
  formerSignInClientId: '5b0e7c3d-92a4-4f18-b6d1-3c8e0a75f29b',
};
