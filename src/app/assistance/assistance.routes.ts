import { Routes } from '@angular/router';
import type { Diagnosed } from './diagnosis/progress-plans';

const hub = () => import('./hub/hub.page').then((m) => m.HubPage);
const picker = () => import('./picker/select.page').then((m) => m.SelectPage);
const progress = () => import('./diagnosis/progress.page').then((m) => m.ProgressPage);
const answers = () =>
  import('./questions/question-section.page').then((m) => m.QuestionSectionPage);
const mobileTips = () =>
  import('./mobile/movil-slider-tips.page').then((m) => m.MovilSliderTipsPage);
const others = () => import('./ends/others.page').then((m) => m.OthersPage);
const internetTips = () =>
  import('./internet/internet-slider.page').then((m) => m.InternetSliderPage);

/** Service whose diagnosis shows at each address. */
const PROGRESS: Readonly<Record<string, Diagnosed>> = {
  'assistance-internet/internet-progress': 'broadband',
  'assistance-internet/internet-progress/:variant': 'broadband',
  'assistance-tv/tv-progress': 'cableTv',
  'assistance-movil/movil-progress-spinner': 'mobile',
  'assistance-movil/movil-progress-spinner/:variant': 'mobile',
};

export const inAssistance: Routes = [
  {
    path: '',
    pathMatch: 'full',
    data: { tab: 'support', footerEvent: 'asistencia_footer_click' },
    loadComponent: hub,
  },
  { path: 'deeplink/seguimiento-averia', loadComponent: hub, data: { isTracking: true } },
  { path: 'deeplink/seguimiento-averia-hogar', loadComponent: hub, data: { isTracking: true } },
  { path: 'assistance-select', data: { tab: 'support' }, loadComponent: picker },
  { path: 'assistance-select/:involvement', loadComponent: picker },
  {
    path: 'assistance-select-submenu',
    data: { tab: 'support' },
    loadComponent: () => import('./internet/select-submenu.page').then((m) => m.SelectSubmenuPage),
  },
  {
    path: 'assistance-question/question_section/comboplus',
    loadComponent: answers,
    data: { isCombo: true, footer: false },
  },
  {
    path: 'assistance-question/question_section',
    data: { footer: false },
    loadComponent: answers,
  },
  {
    path: 'assistance-question',
    loadComponent: () => import('./questions/questions.page').then((m) => m.QuestionsPage),
  },
  { path: 'assistance-movil', loadComponent: mobileTips },
  { path: 'assistance-support', pathMatch: 'full', redirectTo: '/intranet/assistance-traza' },
];

export const inExtranet: Routes = [
  {
    path: 'assistance-traza',
    children: [
      { path: 'assistance-internet/internet-slider', loadComponent: internetTips },
      { path: 'assistance-internet/internet-slider/:variant', loadComponent: internetTips },
      {
        path: 'assistance-internet/internet-formulario',
        loadComponent: () =>
          import('./internet/internet-formulario.page').then((m) => m.InternetFormularioPage),
      },
      ...Object.entries(PROGRESS).map(([path, service]) => ({
        path,
        loadComponent: progress,
        data: { service },
      })),
      {
        path: 'assistance-internet/internet-technical/:ticketId',
        loadComponent: () =>
          import('./internet/internet-technical.page').then((m) => m.InternetTechnicalPage),
      },
      {
        path: 'assistance-tv/tv-slider',
        loadComponent: () => import('./tv/tv-slider.page').then((m) => m.TvSliderPage),
      },
      {
        path: 'assistance-tv/tv-formulario',
        loadComponent: () => import('./tv/tv-formulario.page').then((m) => m.TvFormularioPage),
      },
      {
        path: 'assistance-tv/tv-technical/:ticketId',
        loadComponent: () => import('./tv/tv-technical.page').then((m) => m.TvTechnicalPage),
      },
      { path: 'assistance-movil', pathMatch: 'full', loadComponent: mobileTips },
      {
        path: 'assistance-movil/movil-technical-solved/:ticketId',
        loadComponent: () =>
          import('./mobile/movil-technical-solved.page').then((m) => m.MovilTechnicalSolvedPage),
      },
      {
        path: 'assistance-confirmation/:tipo',
        loadComponent: () => import('./ends/confirmation.page').then((m) => m.ConfirmationPage),
      },
      {
        path: 'assistance-whatsapp/:ticketId/:pantalla',
        loadComponent: () => import('./ends/whatsapp.page').then((m) => m.WhatsappPage),
      },
      {
        path: 'assistance-fault/:ticketId',
        loadComponent: () => import('./ends/fault.page').then((m) => m.FaultPage),
      },
      {
        path: 'assistance-fault-report/:ticketId/report',
        loadComponent: () => import('./ends/fault-report.page').then((m) => m.FaultReportPage),
      },
      { path: 'assistence-otros', loadComponent: others },
      {
        path: 'assistance-whatsapp-fcr-off',
        loadComponent: others,
        data: { isDiagnosisOff: true },
      },
      {
        path: 'assistance-error-service',
        loadComponent: () => import('./ends/service-error.page').then((m) => m.ServiceErrorPage),
      },
    ],
  },
];
