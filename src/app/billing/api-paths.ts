export const PackageApiPaths = {
  getPackagesAz: 'api-ne-customermanagement-offerconvergent-oc/v1/packagetypes',
  getPackageDetailAz: 'api-ne-customermanagement-offerconvergent-oc/v1/packagemobilecatalog',
} as const;

/** Pages of the app. */
export const InvoicePages = {
  page_error_stop: 'receipt-mobile/error-stop',
} as const;

/** Behind `DebtsApiBase`, as the next ones. */
export const InteractiveBillApiPaths = {
  url: 'v1/debts/v1/verolisurl',
  url_hogar: 'v1/debts/v1/verolisurlhogar',
  url_mobile: 'v1/debts/v1/verolisurlmovil',
} as const;

/** The operator's payment page, without and with the customer's name. */
export const PaymentPageApiPaths = {
  webView: 'v1/debts/v1/generatewebviewtoken',
  checkout: 'v1/debts/v1/generatewebviewtokenpaychk',
} as const;

/** Families of the second gateway, with `setUrlPathApiAzureTest`. */
export const RechargesApiBase = {
  uri_general: 'api-ne-customermanagement-recharges-oc/v1/recharges/v1/',
} as const;

export const RechargePaths = {
  price_list: 'pricelist',
  user_info_service: 'getuserinfo',
  search_customer_service: 'searchcustomer',
  web_view_token_service: 'generatewebviewtoken',
  // a page of the app
  page_error: 'recharge/error',
} as const;

export const WebAdminBenefitRechargeApiBase = {
  uri_general: 'api-ne-customer-webadminbenefitrecharge-oc/v1/',
} as const;

export const BenefitRechargeApiPaths = {
  get_all_benefits: 'benefitrecharge/',
} as const;
