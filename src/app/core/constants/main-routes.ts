/** Top-level pages. */
export const MainRoutes = {
  updateApp: 'support/update',
  login: 'login',
  home: 'intranet/summary',
  gestionhogar: 'intranet/gestion-hogar',
  store: 'intranet/store',
  assistance: 'intranet/assistance-traza',
  assistance_extranet: 'extranet/assistance-traza',
  onboarding_tobe: 'auth-tobe/on-boarding',
  no_connection: 'offline',
  main: 'support',
  extranet: 'extranet',
  menu: 'intranet/menu-burguer',
  error_page: 'intranet/error-page',
} as const;

/** Maintenance pages, as absolute paths. */
export const MaintenanceRoutes = {
  maintenanceTotalApp: '/maintenance/maintenance-general',
  maintenanceIntranetTotalApp: '/intranet/maintenance-intranet/maintenance-general',
  payAmountBrokeAll: '/intranet/maintenance-intranet/pay-amount-broke-all',
  payAmountBrokeApp: '/intranet/maintenance-intranet/pay-amount-broke-app',
  payAmounttoupBrokeAll: '/intranet/maintenance-intranet/pay-amounttoup-broke-all',
  payAmounttoupBrokeApp: '/intranet/maintenance-intranet/pay-amounttoup-broke-app',
  payAmounttoupBrokeAppWeb: '/intranet/maintenance-intranet/pay-amounttoup-broke-app-web',
} as const;
