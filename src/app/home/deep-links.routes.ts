import { Route, Routes } from '@angular/router';
import { newDischargeLinkGuard } from '../core/products/new-discharge.guard';
import { cardLink } from './deep-link/card-link';

/** Stands for what a key opens, until that is there: a page that begins its work at once. */
const notYet = (path: string): Route => ({
  path,
  loadComponent: () =>
    import('../shared/notices/not-available.page').then((m) => m.NotAvailablePage),
});

const FOR_ALL = [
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

const changePlan = () =>
  import('./cards/service-change-plan.component').then((m) => m.ServiceChangePlanComponent);
const packages = () =>
  import('./cards/service-pay-amount-package.component').then(
    (m) => m.ServicePayAmountPackageComponent,
  );
const benefits = () =>
  import('./cards/service-benefits-plan-blindaje.component').then(
    (m) => m.ServiceBenefitsPlanBlindajeComponent,
  );
const device = () => import('./cards/service-caeq.component').then((m) => m.ServiceCaeqComponent);
const payment = () =>
  import('./shortcut-debs/shortcut-debs.component').then((m) => m.ShortcutDebsComponent);
const bill = () =>
  import('./shortcut-debs/pay-amount-receipt.component').then((m) => m.PayAmountReceiptComponent);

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
      cardLink('quib', () =>
        import('./tiles/service-quib.component').then((m) => m.ServiceQuibComponent),
      ),
      cardLink('afirodived', () =>
        import('./tiles/service-join-rodived.component').then((m) => m.ServiceJoinRodivedComponent),
      ),
      cardLink('zelkbonoamazon', () =>
        import('./tiles/service-amazon.component').then((m) => m.ServiceAmazonComponent),
      ),
      cardLink('bonocomboplus', () =>
        import('./tiles/disney-banner.component').then((m) => m.DisneyBannerComponent),
      ),
      cardLink('decos', () =>
        import('./cards/service-equipment.component').then((m) => m.ServiceEquipmentComponent),
      ),
      cardLink('bcanales', () =>
        import('./cards/service-channel-block.component').then(
          (m) => m.ServiceChannelBlockComponent,
        ),
      ),
      cardLink('cplhogar', changePlan),
      cardLink('package', packages),
      cardLink('benezelkoran', benefits),
      ...['home', 'hunter', 'push', 'popup', 'carrusel', 'tienda'].map((origin) =>
        cardLink(`dovrin-${origin}`, device),
      ),
      cardLink('pagosmovil', payment),
      cardLink('verolis', bill),
    ],
  },
  ...['recarga', 'qpr-recarga'].map((key) =>
    cardLink(key, () =>
      import('./top-up/pay-amount-to-up.component').then((m) => m.PayAmountToUpComponent),
    ),
  ),
  cardLink('qpr-cplhogar', changePlan),
  cardLink('cplprepost', changePlan),
  cardLink('qpr-package', packages),
  cardLink('qpr-benezelkoran', benefits),
  ...['post', 'pre', 'hogar'].map((kind) => cardLink(`qpr-dovrin-home${kind}`, device)),
  ...['post', 'hogar'].flatMap((kind) => [
    cardLink(`qpr-pagosmovil${kind}`, payment),
    cardLink(`qpr-verolis${kind}`, bill),
  ]),
  ...FOR_ALL.map(notYet),
  ...Object.entries(ALIASES).map(([path, key]): Route => ({
    path,
    pathMatch: 'full',
    redirectTo: `/intranet/deeplink/${key}`,
  })),
  ...Object.entries(ADDRESSES).map(([path, redirectTo]): Route => ({ path, redirectTo })),
  { path: '**', redirectTo: '/intranet/summary' },
] satisfies Routes;
