import { arrivalAt } from './arrivals';

it.each([
  { url: '/intranet/summary', tab: 0, event: 'inicio_footer_click' },
  { url: '/intranet/summary/package', tab: 0, event: 'inicio_footer_click' },
  { url: '/intranet/up-to-date', tab: 1, hasFooter: false },
  { url: '/intranet/store', tab: 3, event: 'tienda_footer_click' },
  { url: '/intranet/store/store-summary/any', tab: 0, hasFooter: false },
  { url: '/intranet/store/store-submenu/CaeqComponent/home', tab: 0 },
  { url: '/intranet/store/store-error/COMBO%2B', tab: 0, hasFooter: false },
  { url: '/intranet/assistance-traza/assistance-support/detail/3', tab: 2 },
  { url: '/intranet/assistance-traza/assistance-support/tips/2', tab: 2, hasFooter: false },
  { url: '/intranet/zelkoran-club', tab: 4 },
  { url: '/intranet/gestion-hogar', tab: null },
  { url: '/intranet/gestion-hogar/router-decos', tab: null, hasFooter: false },
  { url: '/intranet/deeplink/asistencia', tab: 0, selects: 2 },
  { url: '/intranet/deeplink/jugar', tab: 0, selects: 4 },
  { url: '/intranet/deeplink/recarga', tab: 0, flow: 'topUp' },
  { url: '/intranet/deeplink/recargamizelkoran', tab: 0 },
  { url: '/intranet/deeplink/qpr-cplhogar', tab: 0, flow: 'plan' },
  { url: '/intranet/error-page/erroresCpl/error-compra-motor', tab: 0, hasFooter: false },
])('$url: tab $tab', ({ url, ...arrival }) => {
  expect(arrivalAt(url)).toEqual({ hasFooter: true, ...arrival });
});
