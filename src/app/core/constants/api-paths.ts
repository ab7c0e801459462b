import { environment } from '../../../environments/environment';

// Two rows may share a name and mean different operations (`web_view_token_service`, `sales`).
export const ProductInventoryApiPaths = {
  getAllProducts: 'api-ne-customermanagement-productconvergent-oc/v1/products',
  getProductInventory: 'api-ne-customermanagement-productconvergent-oc/v1/productInventoryInfo',
} as const;

export const ProductApiPaths = {
  getInfoCustomer: 'api-ne-customermanagement-productconvergent-oc/v1/names',
  getProductSectionAz: 'api-ne-customermanagement-supportconvergent-oc/v2/widgets',
  getPackagesAz: 'api-ne-customermanagement-offerconvergent-oc/v1/packagetypes',
  getPackageDetailAz: 'api-ne-customermanagement-offerconvergent-oc/v1/packagemobilecatalog',
  getRetrieveList: 'api-ne-customermanagement-supportconvergent-oc/v2/keylist',
  getDebt: 'v1/debts/v1/consultdebts',
  getJxDebt: 'v1/debts/v1/jxconsultdebts',
} as const;

export const PlanDetailApiPaths = {
  getDetallePlanMovil: 'api-ne-customermanagement-planconvergent-oc/v1/plandetail',
} as const;

export const OfferApiPaths = {
  getContract_az: 'api-ne-customermanagement-supportconvergent-oc/v2/ordercontract',
  getMigraOffersDBAz: 'api-ne-customermanagement-offerconvergent-oc/v1/offercatalogdb',
  offersQost: 'api-ne-customermanagement-offerconvergent-oc/v1/offercatalogqost',
  offersAsis: 'api-ne-customermanagement-offerconvergent-oc/v1/offercatalogasis',
  offerContingent: 'api-ne-customermanagement-offerconvergent-oc/v1/contingent',
  offer_partial_detailAz: 'api-ne-customermanagement-offerconvergent-oc/v1/offermotortobe',
  createUser: 'api-ne-customer-accountmanagement-oc/v1/accounts',
  offers_hogar: 'offersToBe/v1/capl-hogar',
  offers_jx: 'offersToBe/v1/capl-jx',
  getDevicesHomeOffers: 'offersToBe/v1/equip-hogar',
  getSVAJXOffers: 'offersToBe/v1/blocks-channels-jx',
} as const;

export const ClientOrderApiPaths = {
  // the one family without "-oc"
  getClientOrders: 'api-ne-customermanagement-validationconvergent/v1/clientorders',
} as const;

export const ProvisionApiPaths = {
  uri_general: environment.apiBases.provision,
  restrictionAz: 'api-ne-customermanagement-validationconvergent-oc/v1/restrictions',
  regulatoryProvision: 'api-ne-customermanagement-provisionconvergent-oc/v1/regulatorytransaction',
  contingent: 'api-ne-customermanagement-provisionconvergent-oc/v1/contingent',
  uniquecode: 'api-ne-customermanagement-provisionconvergent-oc/v1/uniquecode',
  packageMobile: 'api-ne-customermanagement-provisionconvergent-oc/v1/packagemobile',
  blockorder: 'api-ne-customermanagement-provisionconvergent-oc/v1/blockedorder',
  regulatoryConvergent: 'api-ne-customermanagement-regulatoryconvergent-oc/v1/savetransaction',
  transactionEvent: 'api-ne-customermanagement-provisionconvergent-oc/v1/transactionevent',
  home_restriction: 'provision/v3/validar/restrictions-hogar',
  home_pending_process: 'provision/v3/validar/orden-en-vuelo-hogar',
  pending_cancellationSVA_history_requests_callsTraffic_reactivationServiceAPC:
    'provision/validar/transaction/orden-en-vuelo',
} as const;

export const ConsumptionApiPaths = {
  data_consumption: 'api-ne-customer-consumptionconvergent-oc/v1/usageconsumption',
} as const;

export const AppointmentApiPaths = {
  appointment: 'api-ne-visor-appointmentmanagementvisor-oc/v3/timeSlots',
} as const;

export const AppVersionApiPaths = {
  getSettingsApp: 'api-ne-customermanagement-supportconvergent-oc/v2/settingsapp',
} as const;

export const WebViewApiPaths = {
  apiWebView: 'api-ne-customermanagement-webviewconvergent-oc/v1/webview',
  cambioPlan: 'weviews/v1/getPlanChangeURL',
} as const;

export const BalancesApiPaths = {
  getBalances: 'v1/balances',
} as const;

export const InvoiceApiPaths = {
  get_invoice: 'v1/debts/v1/getinvoices',
  web_view_token_service: 'v1/debts/v1/generatewebviewtoken',
  // pages of the app
  page_error: 'receipt-mobile/error',
  page_error_stop: 'receipt-mobile/error-stop',
} as const;

export const InteractiveBillApiPaths = {
  url: 'v1/debts/v1/verolisurl',
  url_hogar: 'v1/debts/v1/verolisurlhogar',
  url_mobile: 'v1/debts/v1/verolisurlmovil',
} as const;

export const PaymentCheckoutWebViewApiPaths = {
  uri_get_web_view_pagos: 'v1/debts/v1/generatewebviewtokenpaychk',
} as const;

export const RechargePaths = {
  price_list: 'pricelist',
  user_info_service: 'getuserinfo',
  search_customer_service: 'searchcustomer',
  web_view_token_service: 'generatewebviewtoken',
  // a page of the app
  page_error: 'recharge/error',
} as const;

export const BenefitRechargeApiPaths = {
  get_all_benefits: 'benefitrecharge/',
} as const;

export const PaymentWebViewTokenApi = {
  offers: 'api-ne-customermanagement-debts-oc/',
  uri_token: 'v1/debts/v1/generatewebviewtoken',
} as const;

export const PaymentCheckoutWebViewTokenApi = {
  offers: 'api-ne-customermanagement-debts-oc/',
  uri_token: 'v1/debts/v1/generatewebviewtokenpaychk',
} as const;

export const DigitalIdentityApiPaths = {
  digitalIdentityParams: 'api-ne-enterprise-digitalidentity-oc/v1/digitalidentityparams',
  digitalIdentity: 'api-ne-enterprise-digitalidentity-oc/v1/digitalidentity',
} as const;

export const SessionApiPaths = {
  getLogout: 'logout/v1/userLogout',
} as const;

/** With `setUrlExternallPath2`, as the next one. */
export const ServiceProblemApiPaths = {
  url_base: environment.apiBases.certificationHost,
  service_management: '/api-ne-durovazadavuvi-serviceproblemmanagement-oc/v1/serviceProblem',
  change_management: '/api-ne-visor-changemanagement-oc/v1/changeRequest',
} as const;

export const SalesApiPaths = {
  url_base: environment.apiBases.certificationHost,
  sales: '/api-ne-visor-salesmanagementvisor-oc/v3/sales',
} as const;
