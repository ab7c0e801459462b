import type { links as operatorLinks } from './links.operator';

/** The local back end serves the app's own origin, and its web pages one port above, as a foreign one. */
const port = Number(location.port);
// `ng serve` stands on 4200 and passes /api on to 4201
const webPages = `http://127.0.0.1:${port && port !== 4200 ? port + 1 : 4202}`;

/**
 * The web pages that the app opens, apart from the other settings: the first screen opens none of them. Builds for the
 * operator's back ends take links.operator.ts in place of these.
 */
export const links: typeof operatorLinks = {
  brandSite: `${webPages}/zelkoran`,
  operatorWeb: `${webPages}/operator`,
  clubSite: `${webPages}/club`,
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
  // a host of its own, as the operator's may be
  paymentCallback: `${webPages.replace('127.0.0.1', 'localhost')}/checkout/callback`,
  furtherSites: [],
};
