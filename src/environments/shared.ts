import type { Environment } from './environment.type';

/** Settings that all builds for the operator's back ends share. Each build adds its own keys. */
export const shared: Omit<Environment, 'keys'> = {
  production: true,
  test: false,
  recorder: false,

  serviceUrl: 'https://',
  serviceUrlAzure: 'https://',
  serviceUrlAzureTest: 'https://gw2-cert.zelkoran.example/',
  loginGatewayUrl: 'https://login-dev.zelkoran.example/',
  parameterStoreUrl: 'https://paramsadmindev.zelkoran.example/dev/',
  apiBases: {
    gateway: 'https://gw-dev.zelkoran.example/',
    gatewayHost: 'gw-dev.zelkoran.example/',
    certificationHost: 'gw-cert.zelkoran.example',
    certificationGateway: 'https://gw-cert.zelkoran.example',
    developmentGateway: 'https://gw-dev.zelkoran.example',
    schedulePayment: 'https://schedule-dev.zelkoran.example/',
    orders: 'orders-dev.zelkoran.example/',
    webView: 'webview-dev.zelkoran.example/',
    amazonPrime: 'amazonprime-dev.zelkoran.example/',
  },
  contentUrl: 'https://content.zelkoran.example',
  developmentContentUrl: 'https://content-dev.zelkoran.example',

  versionAppIos: '1.10.2',
  versionAppAndroid: '1.10.2',

  googleAnalyticsTracker: '',
  adjustAppToken: '',
  adjustEventTokens: {
    home: 'home',
    debtListed: 'debt-listed',
    billList: 'bill-list',
    interactiveBill: 'interactive-bill',
    discover: 'discover',
    recharge: 'recharge',
    changePlan: 'change-plan',
    deviceRenewal: 'device-renewal',
    benefits: 'benefits',
    payBill: 'pay-bill',
    homeBonus: 'home-bonus',
    homeBonusAccepted: 'home-bonus-accepted',
  },
  newRelic: {
    accountId: '',
    applicationId: '',
    browserLicenseKey: '',
    androidToken: '',
    iosToken: '',
  },

  appLinkHosts: {
    brand: 'www.zelkoran.example',
    dynamic: 'mizelkoran.link.example',
    shortener: 'zelk.example',
  },
  legalLine: 'Zelkoran del Perú S.A.A. RUC 20100000000',
  supportPhone: '51900000000',
};
