import { links } from '../../../environments/links';

/** Request and payment pages under "extranet", as whole paths. */
export const ExtranetRoutes = {
  extranet_requests_history_regulatorio: 'extranet/requests-history',
  extranet_main_options: 'extranet/assistance-request-options',
  extranet_store_stopper: 'extranet/store-stopper',
  extranet_recharge: 'extranet/view-recarga-dcp',
} as const;

/** A request page is `extranet_general` + `extranet_general_request` + its row, without separators. */
export const ExtranetRequestRoutes = {
  extranet_general: 'extranet/',
  extranet_general_request: 'assistance-request-link/',
  extranet_requests_new_line: 'new-phoneline',
  extranet_requests_change_number: 'change-number',
  extranet_requests_suspended_service: 'suspension-request',
  extranet_requests_greenfield_bloque_canales: 'service-greenfield-bloque-canales',
  extranet_requests_oll_bloque_canales: 'service-oll-bloque-canales',
  extranet_requests_oll_decos_repetidores: 'service-oll-decos-repetidores',
  extranet_requests_boques_canales: 'service-bloque-canales',
  extranet_requests_greenfield_decos_repetidores: 'service-greenfield-decos-repetidores',
  extranet_requests_claim_making: 'claim-making',
  // follows `extranet_general` alone
  extranet_requests_submenu: 'assistance-request-options-submenu',
  extranet_requests_transfer_service: 'relocation-request',
  /** Wants the access token as its query `token`: never log the address. */
  extranet_download_contracts_web: links.contractPortalLogin,
} as const;

/** Children of `MainRoutes.store`. */
export const StoreRoutes = {
  summary: 'store-summary',
  contract: 'store-contract',
  upselling: 'store-upselling',
  more_plans: 'store-more-plans',
  plan_recomendado: 'store-plan-recomendado',
  storeConfirmation: 'store-confirmation',
  storeError: 'store-error',
  hogar_contingente: 'oferta-contingente',
  storeReconfirmation: 'store-reconfirmation',
  storeSvaHogar: 'store-sva-hogar',
  storeSvaDetail: 'store-sva-detail',
  storeResumen: 'store-resumen',
  storeSvaConfirmation: 'confirmation-sva',
} as const;

/** Children of `MainRoutes.store`: plan change, home offers, address validation. */
export const StorePlanChangeRoutes = {
  store_submenu: 'store-submenu',
  lineChooserJX: 'store-upselling-line-chooser-jx',
  store_upselling_mobile: 'store-upselling-mobile',
  planDescriptionMigrationJX: 'store-upselling-plan-description-jx',
  storeUpsellingValidateAddress: 'store-upselling-validate-address',
  storeUpsellingUpdateAddress: 'store-upselling-update-address',
  storeUpsellingUpdateAddressSuccess: 'store-upselling-update-address-success',
  storeHogar: 'store-hogar',
} as const;

/** Hub pages lie under `MainRoutes.assistance`, diagnosis and result pages under `assistance_extranet`. */
export const AssistanceRoutes = {
  assistance_select: 'assistance-select',
  assistance_internet: 'assistance-internet',
  assistance_tv: 'assistance-tv',
  assistance_movil: 'assistance-movil',
  assistance_confirmation: 'assistance-confirmation',
  assistance_whatsapp: 'assistance-whatsapp',
  assistance_fault: 'assistance-fault',
  assistance_fault_report: 'assistance-fault-report',
  // spelt so in the address
  assistance_otros: 'assistence-otros',
  assistance_question: 'assistance-question',
  question_section: 'question_section',
  assistance_data_consumption: 'assistance-data-consumption',
  assistance_support: 'assistance-support',
} as const;

/** Children of `assistance_internet` of `AssistanceRoutes`. */
export const InternetDiagnosisRoutes = {
  internet_slider: 'internet-slider',
  internet_progresss_spinner: 'internet-progress',
  internet_technical: 'internet-technical',
  internet_formulario: 'internet-formulario',
  // a child of `MainRoutes.assistance`
  internet_select_submenu: 'assistance-select-submenu',
} as const;

/** Children of `assistance_tv` of `AssistanceRoutes`. */
export const TvDiagnosisRoutes = {
  tv_slider: 'tv-slider',
  tv_progresss_spinner: 'tv-progress',
  tv_technical: 'tv-technical',
  tv_formulario: 'tv-formulario',
} as const;

/** Children of `assistance_movil` of `AssistanceRoutes`. */
export const MobileDiagnosisRoutes = {
  movil_progresss_spinner: 'movil-progress-spinner',
  movil_technical_solved: 'movil-technical-solved',
} as const;

/** Children of `MainRoutes.gestionhogar`. */
export const HomeNetworkRoutes = {
  redes_wifi: 'redes-wifi',
  dispositivos_wifi: 'dispositivos-wifi',
  nateo_puertos: 'nateo-puertos-inicio',
  autogestion_whatsapp: 'autogestion-whatsapp',
  sharing_wifi: 'sharing-wifi',
} as const;

/** Whole paths where they start with "intranet/" or "receipt-mobile", else children of `MainRoutes.home`. */
export const HomeRoutes = {
  home_up_to_date: 'intranet/up-to-date',
  home_detail: 'detail',
  home_add_line_jx: 'add-line-jx',
  home_jx_plan_blindaje: 'view-jx-plan-blindaje',
  home_plan_change: 'view-plan-change',
  home_recarga: 'intranet/recharge',
  home_receipt_mobile: 'receipt-mobile',
  home_afiliacion_desafiliacion: 'view_afiliacion_desafiliacion',
  home_quib: 'view-quib',
  home_amazon: 'view-amazon',
  home_amazon_stopper_mobile: 'amazon-stopper-mobile',
  home_receipt_full_payment: 'receipt-mobile/receipt-all',
} as const;

/** Additional mobile lines: follow `MainRoutes.extranet` without a separator. */
export const LmaRoutes = {
  home: '/lma',
  affiliate_line: '/lma/affiliate-line',
  affiliates: '/lma/affiliates',
  empty: '/lma/empty',
  success: '/lma/success',
  error: '/lma/error',
  summary: '/lma/summary',
  compare_benefits: '/lma/compare-benefits',
  login: '/lma/login',
  terms: '/lma/terms',
} as const;

/** Follows `MainRoutes.login` and "/". */
export const ExternalLoginKeys = {
  registryOrResetPassword: 'registryOrResetPassword',
} as const;
