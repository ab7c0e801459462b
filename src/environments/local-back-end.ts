/** The local back end serves the app's own origin, and its web pages one port above, as a foreign one. */
const port = Number(location.port);
// `ng serve` stands on 4200 and passes /api on to 4201
const webPages = `http://127.0.0.1:${port && port !== 4200 ? port + 1 : 4202}`;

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
    schedulePayment: '/api/schedule-dev/',
    orders: 'orders-dev/',
    webView: 'webview-dev/',
    amazonPrime: 'amazonprime-dev/',
  },
  contentUrl: '/api/content',
  developmentContentUrl: '/api/content',
  links: {
    brandSite: `${webPages}/zelkoran`,
    operatorWeb: `${webPages}/operator`,
    deviceRenewalForm: `${webPages}/offers/formulario`,
    bundleOfferForm: `${webPages}/offers/formulario_ruvo`,
    registry: `${webPages}/identity/registry`,
    resetPassword: `${webPages}/identity/reset-password`,
    orderTrackingSite: `${webPages}/order-tracking`,
    appStore: `${webPages}/app-store`,
    playStore: `${webPages}/play-store`,
    huaweiStore: `${webPages}/huawei-store`,
    speedTest: `${webPages}/speed-test`,
    whatsappSite: `${webPages}/whatsapp`,
    contractPortalLogin: `${webPages}/contracts/zcss/selfService/login`,
    businessApp: `${webPages}/zelkoran/empresas/app`,
    homeHeaderPicture: `${webPages}/home-header.png`,
    welcomePicture: `${webPages}/bienvenida/background.svg`,
    termsOfOnBoarding: `${webPages}/app-convergente/terminos-condiciones-onboarding/`,
    servicesSite: `${webPages}/services`,
    termsSite: `${webPages}/terms`,
    transparencySite: `${webPages}/transparency`,
    webViewRedirect: `${webPages}/redirect`,
    paymentCallback: `${webPages}/checkout/callback`,
  },
};
