/** What the back ends know this app by, and what else of them only the operator knows. */
export interface BackEndKeys {
  /** Of the sign-in gateway, SPKI in Base64: encrypts the key that sign-in requests are encrypted with. */
  gatewayPublicKey: string;
  /** The older back ends. */
  clientId: string;
  clientSecret: string;
  /** The cloud gateway: UUIDs, "name:password" in Base64 for the bonuses, and subscription keys. */
  serviceId: string;
  pId: string;
  basicAuth: string;
  subscriptions: {
    gateway: string;
    signIn: string;
    /** Debts, balances, top-ups, serviceProblem and changeRequest. */
    comPro: string;
    penalties: string;
    // the outside back ends
    site_address: string;
    service_availability: string;
    customer_information: string;
    work_order: string;
    scoring: string;
    sales: string;
    dovrin: string;
    geographic_address: string;
    appoitment: string;
  };
  /** The passwords of streaming accounts travel under these; in hexadecimal, 32 and 16 bytes. */
  accounts: { key: string; vector: string };
  /** Payments that run by themselves. The paths follow their base address. */
  schedulePayment: {
    serviceId: string;
    application: string;
    pid: string;
    /** Gives the address of the customer's page. */
    pagePath: string;
    /** Tells whether an account pays by itself. */
    debitPath: string;
    /** Tells whether a product may. */
    offerPath: string;
  };
  /** Six digits that stand in for a password while only the document is checked. */
  documentCheckPassword: string;
  /** Stands in every question for a product's header. */
  productHeader: { userLogin: string; idMessage: string };
  /** Stands in every search for contracts: a private address, as "10.0.0.1". */
  documentSearch: { ipAddress: string };
  /** Stands in the storage keys that the former sign-in left on phones. */
  formerSignInClientId: string;
}
