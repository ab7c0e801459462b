/** Top-level pages. */
export const MainRoutes = {
  updateApp: 'support/update',
  login: 'login',
  home: 'intranet/summary',
  gestionhogar: 'intranet/gestion-hogar',
  store: 'intranet/store',
  recharge: 'intranet/recharge',
  assistance: 'intranet/assistance-traza',
  assistance_extranet: 'extranet/assistance-traza',
  onboarding_tobe: 'auth-tobe/on-boarding',
  no_connection: 'offline',
  /** Where bills are paid, and where it is read that a payment may be under way. */
  payment: 'intranet/summary/payment/true',
  /** The end of an order of which nobody knows whether it was taken. */
  unknown_order: 'intranet/order-unknown',
  main: 'support',
  extranet: 'extranet',
} as const;
