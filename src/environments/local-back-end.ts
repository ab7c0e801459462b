/** Addresses of the local back end, which serves the app's own origin. */
export const localBackEnd = {
  serviceUrl: '/api/',
  serviceUrlAzure: '/api/',
  serviceUrlAzureTest: '/api/gw2-dev/',
  loginGatewayUrl: '/api/login-dev/',
  parameterStoreUrl: '/api/paramsadmindev/dev/',
  apiBases: {
    gateway: '/api/gw-dev.local/',
    gatewayHost: 'gw-dev/',
    certificationHost: 'gw-cert',
    certificationGateway: '/api/gw-cert',
    developmentGateway: '/api/gw-dev.local',
    schedulePayment: '/api/schedule-dev.local/',
    orders: 'orders-dev/',
    webView: 'webview-dev/',
    amazonPrime: 'amazonprime-dev/',
  },
  contentUrl: '/api/content',
  developmentContentUrl: '/api/content',
};
