import { Route, Routes } from '@angular/router';
import { newDischargeLinkGuard } from '../core/products/new-discharge.guard';
import { cardLink } from './deep-link/card-link';

/** Stands for what a key opens, until that is there: a page that begins its work at once. */
const notYet = (path: string): Route => ({
  path,
  loadComponent: () =>
    import('../shared/notices/not-available.page').then((m) => m.NotAvailablePage),
});

/** Links that begin a transaction. */
const NOT_FOR_NEW_LINES = [
  'decos',
  'cplhogar',
  'benezelkoran',
  'bcanales',
  'zelkbonoamazon',
  'quib',
  'pagosmovil',
  'verolis',
  'afirodived',
  'package',
  'dovrin-home',
  'dovrin-hunter',
  'dovrin-push',
  'dovrin-popup',
  'dovrin-carrusel',
  'dovrin-tienda',
  'bonocomboplus',
];

const FOR_ALL = [
  'qpr-cplhogar',
  'cplprepost',
  'qpr-benezelkoran',
  'recarga',
  'qpr-recarga',
  'qpr-pagosmovilpost',
  'qpr-pagosmovilhogar',
  'qpr-verolispost',
  'qpr-verolishogar',
  'qpr-package',
  'qpr-dovrin-homepost',
  'qpr-dovrin-homepre',
  'qpr-dovrin-homehogar',
  'zclub-sorteos',
  'completa-tv',
  'completa-baf',
  'aumenta-velocidad',
  'qpr-completa-tv',
  'qpr-completa-baf',
  'qpr-aumenta-velocidad',
  'migra-salto-0',
  'qpr-migra-salto-0',
  'zunfo-external/:encryptedParam',
];

/** Other names of the keys above. */
const ALIASES: Readonly<Record<string, string>> = {
  zelkdecos: 'decos',
  zelkplanhogar: 'cplhogar',
  cplmovil: 'cplhogar',
  'qpr-cplmovil': 'cplhogar',
  cambioplan: 'cplhogar',
  zelkcambioplan: 'cplhogar',
  zelkblkcanales: 'bcanales',
  bonoamazon: 'zelkbonoamazon',
  recargamizelkoran: 'recarga',
  zelkoranlma: 'lma',
  zelkoranquib: 'quib',
  zelpagosmovil: 'pagosmovil',
  jugarzel: 'jugar',
};

/** Pages with an address of their own. */
const ADDRESSES: Readonly<Record<string, string>> = {
  descubre: '/intranet/discover',
  'zclub-descubre': '/intranet/discover',
  'qpr-cplmovil-down': '/intranet/store/store-upselling-mobile/down',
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
  'zclub-ruleta': '/intranet/zelkoran-club/club-roulette',
  'contract-download': '/extranet/download-of-contracts',
  'qpr-reiniciorouter-gestionhogar': '/intranet/gestion-hogar/qpr-reiniciorouter',
  'reset-factory': '/intranet/gestion-hogar/reset-factory',
  'refresh-decos': '/intranet/gestion-hogar/deeplink/refresh-decos',
  'reset-modem': '/intranet/gestion-hogar/deeplink/reset-modem',
  'nateo-puertos': '/intranet/gestion-hogar/router-decos/deeplink/nateo-puertos',
};

export default [
  {
    path: '',
    canActivateChild: [newDischargeLinkGuard],
    children: [
      // the shell leads on from here
      { path: 'jugar', loadComponent: () => import('./shell/empty.page').then((m) => m.EmptyPage) },
      cardLink('lma', () =>
        import('./tiles/service-lma.component').then((m) => m.ServiceLmaComponent),
      ),
      ...NOT_FOR_NEW_LINES.map(notYet),
    ],
  },
  ...FOR_ALL.map(notYet),
  ...Object.entries(ALIASES).map(([path, key]): Route => ({
    path,
    pathMatch: 'full',
    redirectTo: `/intranet/deeplink/${key}`,
  })),
  ...Object.entries(ADDRESSES).map(([path, redirectTo]): Route => ({ path, redirectTo })),
  { path: '**', redirectTo: '/intranet/summary' },
] satisfies Routes;
