// What core itself asks for; the operations of an area stand in the area's own `api-paths.ts`.
export const ProductInventoryApiPaths = {
  getAllProducts: 'api-ne-customermanagement-productconvergent-oc/v1/products',
} as const;

export const ProductApiPaths = {
  getInfoCustomer: 'api-ne-customermanagement-productconvergent-oc/v1/names',
  getProductSectionAz: 'api-ne-customermanagement-supportconvergent-oc/v2/widgets',
  getDebt: 'v1/debts/v1/consultdebts',
  getJxDebt: 'v1/debts/v1/jxconsultdebts',
} as const;

export const RestrictionApiPaths = {
  restrictionAz: 'api-ne-customermanagement-validationconvergent-oc/v1/restrictions',
} as const;

export const AppVersionApiPaths = {
  getSettingsApp: 'api-ne-customermanagement-supportconvergent-oc/v2/settingsapp',
} as const;

export const WebViewApiPaths = {
  apiWebView: 'api-ne-customermanagement-webviewconvergent-oc/v1/webview',
} as const;

export const BalancesApiPaths = {
  getBalances: 'v1/balances',
} as const;

export const InvoiceApiPaths = {
  get_invoice: 'v1/debts/v1/getinvoices',
} as const;
