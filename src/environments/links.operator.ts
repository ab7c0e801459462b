/** Addresses of the web pages that the app opens. Those called "site" have no "/" at their end. */
export const links = {
  brandSite: 'https://www.zelkoran.example',
  operatorWeb: 'https://operator.example/',
  /** Site of the club, whose benefits are at "/descubre/". */
  clubSite: 'https://club.zelkoran.example',
  deviceRenewalForm: 'https://offers.zelkoran.example/formulario',
  bundleOfferForm: 'https://offers.zelkoran.example/formulario_ruvo',
  registry: 'https://identity.zelkoran.example/registry',
  resetPassword: 'https://identity.zelkoran.example/reset-password',
  orderTrackingSite: 'https://orders.operator.example',
  appStore: 'https://app-store.example/mi-zelkoran',
  playStore: 'https://play-store.example/mi-zelkoran',
  huaweiStore: 'https://huawei-store.example/mi-zelkoran',
  speedTest: 'https://speed-test.example/es',
  whatsappSite: 'https://whatsapp.example',
  contractPortalLogin: 'https://contracts.operator.example/zcss/selfService/login',
  /** Page where business customers get their own app. */
  businessApp: 'https://www.zelkoran.example/empresas/app',
  homeHeaderPicture: 'https://store.zelkoran.example/home-header.png',
  /** Background picture of the on-boarding. */
  welcomePicture: 'https://store.zelkoran.example/Content/App/imagen-bienvenida/background.svg',
  termsOfOnBoarding:
    'https://services.zelkoran.example/app-convergente/terminos-condiciones-onboarding/',
  /** Site with terms and offers of the brand, as pages that the app shows in frames. */
  servicesSite: 'https://services.zelkoran.example',
  /** Site with terms as documents. */
  termsSite: 'https://terms.zelkoran.example',
  /** Site on which the operator explains what it does with personal data. */
  transparencySite: 'https://transparency.zelkoran.example',
  /** Address to which the web page for a prepaid line leads at its end. */
  webViewRedirect: 'https://web-view.zelkoran.example/redirect',
  /** Address to which the operator's payment page returns. */
  paymentCallback: 'https://checkout.zelkoran.example/callback',
  /** Addresses of further sites whose messages the app accepts when a page in a frame leads there. */
  furtherSites: [] as readonly string[],
};
