/** Keys by which the back ends know this app, and other values of theirs that only the operator knows. */
export interface BackEndKeys {
  /** Public key of the sign-in gateway (SPKI in Base64). It encrypts the key of each sign-in request. */
  gatewayPublicKey: string;
  /** Id and secret for the older back ends. */
  clientId: string;
  clientSecret: string;
  /** Keys of the cloud gateway: UUIDs, "name:password" in Base64 for the bonuses, and subscription keys. */
  serviceId: string;
  pId: string;
  basicAuth: string;
  subscriptions: {
    gateway: string;
    signIn: string;
    /** Key for debts, balances, top-ups, serviceProblem and changeRequest. */
    comPro: string;
    penalties: string;
    // keys of the outside back ends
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
  /** Key and vector that encrypt the passwords of streaming accounts; in hexadecimal, 32 and 16 bytes. */
  accounts: { key: string; vector: string };
  /** Keys and paths for scheduled payments; the paths follow `apiBases.schedulePayment`. */
  schedulePayment: {
    serviceId: string;
    application: string;
    pid: string;
    /** Path that gives the address of the customer's page. */
    pagePath: string;
    /** Path that tells whether an account is paid by a schedule. */
    debitPath: string;
    /** Path that tells whether a product may have a schedule. */
    offerPath: string;
  };
  /** Six digits sent in place of a password while only the document is checked. */
  documentCheckPassword: string;
  /** Fixed fields of every request for a product's header. */
  productHeader: { userLogin: string; idMessage: string };
  /** Fixed field of every search for contracts: a private address such as "10.0.0.1". */
  documentSearch: { ipAddress: string };
  /** Client id in the storage keys that the former sign-in has left on phones. */
  formerSignInClientId: string;
}
