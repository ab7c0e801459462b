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
  /** Page for payments. It also says when one may be under way. */
  payment: 'intranet/summary/payment/true',
  /** Says that an order may have been taken, when nobody knows yet. */
  unknown_order: 'intranet/order-unknown',
  main: 'support',
  extranet: 'extranet',
} as const;
