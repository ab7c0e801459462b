import { Route, Routes } from '@angular/router';
import * as billing from '../billing/billing.routes';
import * as club from '../club/club.routes';
import * as home from '../home/home.routes';
import * as partners from '../partners/partners.routes';
import * as plans from '../plans/plans.routes';

/** Other names for keys that the areas define. */
const ALIASES: Readonly<Record<string, string>> = {
  zelkdecos: 'decos',
  zelkplanhogar: 'cplhogar',
  'qpr-cplmovil': 'cplmovil',
  zelkcambioplan: 'cambioplan',
  zelkblkcanales: 'bcanales',
  bonoamazon: 'zelkbonoamazon',
  recargamizelkoran: 'recarga',
  zelkoranlma: 'lma',
  zelkoranquib: 'quib',
  zelpagosmovil: 'pagosmovil',
  jugarzel: 'jugar',
};

/** Keys that open a page by its address. */
const ADDRESSES: Readonly<Record<string, string>> = {
  descubre: '/intranet/discover',
  'zclub-descubre': '/intranet/discover',
  zelkasistencia: '/intranet/assistance-traza',
  asistencia: '/intranet/assistance-traza',
  'autodiagnostico-averias': '/intranet/assistance-traza/assistance-select',
  'seguimiento-pedidos-averias': '/intranet/assistance-traza/deeplink/seguimiento-averia',
  perfilApp: '/auth/profile',
  faqcomboplus: '/intranet/assistance-traza/assistance-question/question_section/comboplus',
  zunfo: '/intranet/validation-redirect/zunfo',
  'asistencia-solicitudes': '/extranet/assistance-request-options',
  'tips-educativos': '/intranet/assistance-traza/assistance-support/detail/2',
  'zelkoran-club': '/intranet/zelkoran-club',
  'qpr-clubzelkoranpost': '/intranet/zelkoran-club',
  'qpr-clubzelkoranhogar': '/intranet/zelkoran-club',
  'zclub-promociones': '/intranet/zelkoran-club/promotion-page',
  'contract-download': '/extranet/download-of-contracts',
  'qpr-reiniciorouter-gestionhogar': '/intranet/gestion-hogar/qpr-reiniciorouter',
  'reset-factory': '/intranet/gestion-hogar/reset-factory',
  'refresh-decos': '/intranet/gestion-hogar/deeplink/refresh-decos',
  'reset-modem': '/intranet/gestion-hogar/deeplink/reset-modem',
  'nateo-puertos': '/intranet/gestion-hogar/router-decos/deeplink/nateo-puertos',
};

/** "intranet/deeplink": the page that each key of a link from outside opens. */
export default [
  ...billing.inLinks,
  ...home.inLinks,
  ...plans.inLinks,
  ...partners.inLinks,
  ...club.inLinks,
  ...Object.entries(ALIASES).map(([path, key]): Route => ({
    path,
    pathMatch: 'full',
    redirectTo: `/intranet/deeplink/${key}`,
  })),
  ...Object.entries(ADDRESSES).map(([path, redirectTo]): Route => ({ path, redirectTo })),
  { path: '**', redirectTo: '/intranet/summary' },
] satisfies Routes;
