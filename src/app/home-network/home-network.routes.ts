import { Params, Routes } from '@angular/router';
import { onlyFor } from '../core/links/only-for';
import { withoutFooter } from '../core/navigation/footer';
import { unlessSuspended } from '../core/suspension/unless-suspended';
import type { RestartableDevice } from './restart/restarts.service';
import { scopeOf } from './service-scope';

export const inAssistance: Routes = [
  {
    path: 'assistance-support/detail/:id',
    // without the footer: the speed test needs the whole height
    data: { tab: 'support', footer: ({ id }: Params) => id !== '1' },
    loadComponent: () => import('./support/support-steps.page').then((m) => m.SupportStepsPage),
  },
  {
    path: 'assistance-support/tips/:id',
    data: { footer: false },
    loadComponent: () => import('./support/tips.page').then((m) => m.TipsPage),
  },
];

const start = () => import('./start/inicio.page').then((m) => m.AutogestionInicioPage);
const devices = () => import('./restart/router-decos.page').then((m) => m.RouterDecosPage);

/** Devices that links restart. */
const RESTARTS: Readonly<Record<string, RestartableDevice>> = {
  'qpr-reiniciorouter': 'modem',
  'deeplink/reset-modem': 'modem',
  'deeplink/refresh-decos': 'decoders',
};

const ifHas = (device: RestartableDevice) =>
  onlyFor((product) => {
    const scope = scopeOf(product);
    return !!scope && scope !== (device === 'modem' ? 'ONLY_TV' : 'ONLY_RED');
  });
const hasModem = ifHas('modem');

const operations = withoutFooter([
  {
    path: 'gestion-hogar/router-decos/deeplink/nateo-puertos',
    canActivate: [hasModem, unlessSuspended('Router y decos')],
    loadComponent: devices,
    data: { opensPorts: true },
  },
  ...['/deeplink/:param', ''].map((link) => ({
    path: `gestion-hogar/router-decos${link}`,
    canActivate: [unlessSuspended('Router y decos')],
    loadComponent: devices,
  })),
  {
    path: 'gestion-hogar/reset-factory',
    canActivate: [hasModem, unlessSuspended('reset-factory')],
    loadComponent: () => import('./restart/reset-factory.page').then((m) => m.ResetFactoryPage),
  },
  {
    path: 'gestion-hogar/sharing-wifi',
    canActivate: [hasModem, unlessSuspended('Redes wifi')],
    loadComponent: () => import('./sharing/sharing-wifi.page').then((m) => m.SharingWifiPage),
  },
  ...['redes-wifi/:device/:status', 'redes-wifi/:param'].map((path) => ({
    path: `gestion-hogar/${path}`,
    canActivate: [hasModem, unlessSuspended('Redes wifi')],
    loadComponent: () => import('./wifi/redes-wifi.page').then((m) => m.RedesWifiPage),
  })),
  {
    path: 'gestion-hogar/autogestion-whatsapp/:ticketId/:useCase',
    loadComponent: () =>
      import('./support/autogestion-whatsapp.page').then((m) => m.AutogestionWhatsappPage),
  },
  ...['dispositivos-wifi', 'dispositivos-wifi/:param'].map((path) => ({
    path: `gestion-hogar/${path}`,
    canActivate: [hasModem, unlessSuspended('Dispositivos Wifi')],
    loadComponent: () =>
      import('./devices/dispositivos-wifi.page').then((m) => m.DispositivosWifiPage),
  })),
  {
    path: 'gestion-hogar/nateo-puertos-inicio',
    canActivate: [hasModem, unlessSuspended('nateo-puertos-inicio')],
    loadComponent: () =>
      import('./ports/nateo-puertos-inicio.page').then((m) => m.NateoPuertosInicioPage),
  },
  {
    path: 'gestion-hogar/gaming',
    loadComponent: () => import('./ports/gamming.page').then((m) => m.GammingPage),
  },
]);

export const inIntranet: Routes = [
  { path: 'gestion-hogar', pathMatch: 'full', data: { tab: null }, loadComponent: start },
  ...Object.entries(RESTARTS).map(([link, restarts]) => ({
    path: `gestion-hogar/${link}`,
    canActivate: [ifHas(restarts)],
    loadComponent: start,
    data: { restarts },
  })),
  ...operations,
  ...['', 'deeplink/'].map((folder) => ({
    path: `gestion-hogar/${folder}qpr-dispconectados`,
    redirectTo: '/intranet/gestion-hogar/dispositivos-wifi',
  })),
  // unknown links show the start page
  { path: 'gestion-hogar/deeplink/:param', loadComponent: start },
  { path: 'gestion-hogar/:param', loadComponent: start },
];
