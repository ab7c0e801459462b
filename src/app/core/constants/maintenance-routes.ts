/** Maintenance pages, as absolute paths. */
export const MaintenanceRoutes = {
  maintenanceTotalApp: '/maintenance/maintenance-general',
  maintenanceIntranetTotalApp: '/intranet/maintenance-intranet/maintenance-general',
  payAmounttoupBrokeAll: '/intranet/maintenance-intranet/pay-amounttoup-broke-all',
  payAmounttoupBrokeApp: '/intranet/maintenance-intranet/pay-amounttoup-broke-app',
  payAmounttoupBrokeAppWeb: '/intranet/maintenance-intranet/pay-amounttoup-broke-app-web',
} as const;
