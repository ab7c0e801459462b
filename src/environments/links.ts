import type { links as operatorLinks } from './links.operator';

/**
 * Port of the app. The local back end serves the web pages one port above, so that they have a foreign origin.
 */
const port = Number(location.port);
// `ng serve` runs on port 4200 and passes /api on to 4201
const webPages = `http://127.0.0.1:${port && port !== 4200 ? port + 1 : 4202}`;

/**
 * Addresses of the web pages that the app opens. They have their own file, because the first screen opens none of
 * them. Builds for the operator's back ends use links.operator.ts in place of this file.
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
  // another host than the other pages, as the operator's may be
  paymentCallback: `${webPages.replace('127.0.0.1', 'localhost')}/checkout/callback`,
  furtherSites: [],
};
