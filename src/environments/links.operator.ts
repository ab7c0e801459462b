/** Web pages that the app opens. Those called "site" have no "/" at their end. */
export const links = {
  brandSite: 'https://www.zelkoran.example',
  operatorWeb: 'https://operator.example/',
  /** Of the club: its benefits stand at "/descubre/". */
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
  /** Where business customers get their own app. */
  businessApp: 'https://www.zelkoran.example/empresas/app',
  homeHeaderPicture: 'https://store.zelkoran.example/home-header.png',
  /** Ground of the on-boarding. */
  welcomePicture: 'https://store.zelkoran.example/Content/App/imagen-bienvenida/background.svg',
  termsOfOnBoarding:
    'https://services.zelkoran.example/app-convergente/terminos-condiciones-onboarding/',
  /** Terms and offers of the brand, as pages that the app frames. */
  servicesSite: 'https://services.zelkoran.example',
  /** Terms as documents. */
  termsSite: 'https://terms.zelkoran.example',
  /** Where the operator explains what it does with personal data. */
  transparencySite: 'https://transparency.zelkoran.example',
  /** Shows at the end of what the window for a prepaid line does. */
  webViewRedirect: 'https://web-view.zelkoran.example/redirect',
  /** Where the operator's payment page returns to. */
  paymentCallback: 'https://checkout.zelkoran.example/callback',
  /** Where else a page that the app frames may lead and still be heard, as "https://pagos.example". */
  furtherSites: [] as readonly string[],
};
