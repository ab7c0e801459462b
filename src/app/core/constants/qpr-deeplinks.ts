// Links of the companion call service, by the kind of product that they are about. They are compared letter by letter:
// only the prepaid "autodiagnostico" has no accent.
export const QprPostpaidDeeplinks: readonly string[] = [
  '/intranet/deeplink/qpr-clubzelkoranpost',
  '/intranet/assistance-traza/assistance-select/autodiagnóstico_internet_post',
  '/intranet/deeplink/qpr-verolispost',
  '/intranet/deeplink/qpr-dovrin-homepost',
  '/intranet/deeplink/qpr-miplanpost',
  '/intranet/deeplink/qpr-consaldopost',
  '/intranet/deeplink/qpr-cplmovil',
  '/intranet/deeplink/qpr-pagosmovilpost',
];

export const QprHomeDeeplinks: readonly string[] = [
  '/intranet/deeplink/qpr-clubzelkoranhogar',
  '/intranet/assistance-traza/assistance-select/autodiagnóstico_internet_hogar',
  '/intranet/assistance-traza/assistance-select/autodiagnóstico_tv_hogar',
  '/intranet/deeplink/qpr-verolishogar',
  '/intranet/assistance-traza/deeplink/seguimiento-averia-hogar',
  '/intranet/deeplink/qpr-miplanhogar',
  '/intranet/deeplink/qpr-pagosmovilhogar',
  '/intranet/gestion-hogar',
];

export const QprPrepaidDeeplinks: readonly string[] = [
  '/intranet/deeplink/qpr-consaldopre',
  '/intranet/assistance-traza/assistance-select/autodiagnostico_internet_prepago',
  '/intranet/deeplink/qpr-package',
  '/intranet/deeplink/qpr-recarga',
  '/intranet/deeplink/qpr-benezelkoran',
];
