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
    common: 'common-dev/',
    provision: 'provision-dev/',
    offers: 'offers-dev/',
    user: 'user-dev/',
    orders: 'orders-dev/',
    webView: 'webview-dev/',
    webAdmin: 'webadmin-dev/',
    amazonPrime: 'amazonprime-dev/',
  },
  // its private half is backend/keys/gateway.pem
  gatewayPublicKey:
    'MIIBIjANBgkqhkiG9w0BAQEFAAOCAQ8AMIIBCgKCAQEApb5vQK+U5IbHO6nwGABbIYZduLSe0TQRUZ1O7ecs+/eBUFASv3eEM/YosAI11eKuPlRYKTGcnuECOazyNMyp+3qUo/hkRzAZpZgcruH4IUspntOhUp6TsSEEvyMunkSSEaPZAtohkLSiX08YKzdhlVCsMK71yWyqqkWJmxfl+0xKHqjQmbkPbSOYYS+vzyTbHGakX7uxl41ov9bGvm9H+8WexPb2QMZq/Jvo8k+zmiGie3jV/pNHcUwdcxomOzRf4IfTIk6RNQHw8sI1dnMAS+6YcPP4vZjHSxH7I+vTAg4OabQOlodZ1jcfbDTRRif4Ervo4knCaVYVG858lOp1kwIDAQAB',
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
    servicesSite: webPages,
    termsSite: `${webPages}/terms`,
    transparencySite: `${webPages}/transparency`,
  },
};
