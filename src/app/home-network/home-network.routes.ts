import { Routes } from '@angular/router';
import { notYet } from '../shared/notices/not-yet';

export const inAssistance: Routes = [
  {
    path: 'assistance-support/detail/:id',
    loadComponent: () => import('./support/support-steps.page').then((m) => m.SupportStepsPage),
  },
  {
    path: 'assistance-support/tips/:id',
    loadComponent: () => import('./support/tips.page').then((m) => m.TipsPage),
  },
];

const start = () => import('./start/inicio.page').then((m) => m.AutogestionInicioPage);

export const inIntranet: Routes = [
  { path: 'gestion-hogar', pathMatch: 'full', loadComponent: start },
  ...['qpr-reiniciorouter', 'deeplink/reset-modem'].map((link) => ({
    path: `gestion-hogar/${link}`,
    loadComponent: start,
    data: { isRestart: true },
  })),
  {
    path: 'gestion-hogar/redes-wifi/:device/:status',
    loadComponent: () => import('./wifi/redes-wifi.page').then((m) => m.RedesWifiPage),
  },
  {
    path: 'gestion-hogar/autogestion-whatsapp/:ticketId/:useCase',
    loadComponent: () =>
      import('./support/autogestion-whatsapp.page').then((m) => m.AutogestionWhatsappPage),
  },
  {
    path: 'gestion-hogar/gaming',
    loadComponent: () => import('./ports/gamming.page').then((m) => m.GammingPage),
  },
  notYet('gestion-hogar'),
];
