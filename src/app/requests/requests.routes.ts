import { inject } from '@angular/core';
import { CanMatchFn, Routes } from '@angular/router';
import { needsChoice } from '../core/navigation/needs-choice.guard';
import { newDischargeGuard } from '../core/products/new-discharge.guard';
import { isPrepaidProduct } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';
import { ChosenPlanService } from '../plans/postpaid/chosen-plan.service';
import { resultPage } from '../shared/result/result-route';
import { MENU } from './addresses';
import { RequestKind, requestKind } from './request-kinds';
import { RequestRecordsService } from './request-records.service';

const error = () => import('./ends/request-error').then((m) => m.requestError);

const line = () => import('./menu/line.page').then((m) => m.RequestLinePage);
const history = () => import('./history/history.page').then((m) => m.RequestsHistoryPage);

const internetForm = () =>
  import('./internet-form/internet-form.page').then((m) => m.InternetFormPage);
const contact = () => import('./internet-form/contact.page').then((m) => m.RequestContactPage);
const summary = () => import('./summary/summary.page').then((m) => m.RequestSummaryPage);

const scheduled = () =>
  import('./cancellation/scheduled-cancellation.page').then((m) => m.ScheduledCancellationPage);

const remainingPlan = () =>
  import('./cancellation/remaining-plan.page').then((m) => m.RemainingPlanPage);

const internetEnd = () => import('./confirmation/filed').then((m) => m.internetRequestFiled);
const lineForm = () => import('./line-form/line-form.page').then((m) => m.LineFormPage);
const lineEnd = () => import('./confirmation/filed').then((m) => m.lineRequestFiled);

/** The shared forms, by the `form` of a request's kind, each with its confirmation. */
const FORMS = [
  { name: 'internet', form: internetForm, end: internetEnd },
  { name: 'line', form: lineForm, end: lineEnd },
] as const;

const isOneOf =
  (fits: (kind: RequestKind) => boolean): CanMatchFn =>
  (_, segments) =>
    segments.some(({ path }) => {
      const kind = requestKind(path);
      return !!kind && fits(kind);
    });

const forms: Routes = FORMS.flatMap(({ name, form }) =>
  ['', '/:cancellationType'].map((scope) => ({
    path: `assistance-request-main/form/:type${scope}`,
    canMatch: [isOneOf((kind) => kind.form === name)],
    loadComponent: form,
  })),
);

/** Opens the form only with a chosen plan. Prepaid lines choose it on another page, after a credit check. */
const hasPlan = needsChoice(
  () => !!inject(ChosenPlanService).plan,
  () =>
    isPrepaidProduct(inject(ProductService).selectedProduct.current)
      ? '/intranet/store/store-plan-recomendado'
      : '/intranet/store/store-more-plans',
);

/** Opens a confirmation only for a request that was filed, whatever the address says. */
const isFiled = needsChoice(() => !!inject(RequestRecordsService).filed.current, MENU);

export const inStore: Routes = [
  { path: 'store-requests-history', data: { isStore: true }, loadComponent: history },
];

export const inExtranet: Routes = [
  {
    path: 'assistance-request-stopper-screen/:pendingType/:cancellationType/:uniqueCode',
    canActivate: [newDischargeGuard],
    loadComponent: () => import('./ends/stopper.page').then((m) => m.RequestStopperPage),
  },
  resultPage('assistance-request-error/:type', error),
  resultPage('assistance-request-error/:type/:cancellationType', error),
  resultPage('assistance-request-old-tech-error/:type', () =>
    import('./ends/old-technology').then((m) => m.oldTechnology),
  ),
  resultPage('store-old-tech-error/:type', () =>
    import('./ends/old-technology').then((m) => m.oldTechnologyInStore),
  ),
  {
    path: 'assistance-request-contract/:type',
    loadComponent: () => import('./ends/terms.page').then((m) => m.RequestTermsPage),
  },
  {
    path: 'dovrin/:entrypoint',
    canActivate: [newDischargeGuard],
    loadComponent: () => import('./device-renewal.page').then((m) => m.DeviceRenewalPage),
  },
  { path: 'requests-history/:historyType', loadComponent: history },
  {
    path: 'store-requests-history/:historyType',
    data: { isStore: true },
    loadComponent: history,
  },
  {
    path: 'assistance-request-options',
    loadComponent: () => import('./menu/menu.page').then((m) => m.RequestMenuPage),
  },
  {
    path: 'assistance-request-options-submenu/:submenuActivated', // has no effect: there is only one submenu
    loadComponent: () => import('./menu/history-menu.page').then((m) => m.HistoryMenuPage),
  },
  {
    path: 'assistance-request-main',
    pathMatch: 'full',
    loadComponent: () => import('./menu/short-menu.page').then((m) => m.ShortRequestMenuPage),
  },
  {
    path: 'assistance-request-suspension-schedule',
    loadComponent: () => import('./menu/suspension-start.page').then((m) => m.SuspensionStartPage),
  },
  { path: 'assistance-select-line', loadComponent: line },
  { path: 'assistance-select-line/:type', loadComponent: line },
  {
    path: 'assistance-request-main/assistance-request-select-type-cancellation',
    loadComponent: () =>
      import('./menu/cancellation-type.page').then((m) => m.CancellationTypePage),
  },
  ...forms,
  {
    path: 'assistance-request-main/form/migration2',
    canActivate: [hasPlan],
    loadComponent: () => import('./migration/migration-form.page').then((m) => m.MigrationFormPage),
  },
  resultPage(
    'assistance-request-confirmation/migration2/:uniqueCode',
    () => import('./migration/migration-end').then((m) => m.migrationFiled),
    isFiled,
  ),
  // addresses without a request, or with an unknown one, open the menu
  ...[
    'assistance-request-form',
    'assistance-request-main/form/:type',
    'assistance-request-main/form/:type/:cancellationType',
  ].map((path) => ({ path, redirectTo: 'assistance-request-options' })),
  { path: 'assistance-request-contact/:type', loadComponent: contact },
  { path: 'assistance-request-contact/:type/:cancellationType', loadComponent: contact },
  { path: 'assistance-request-resumen/:type', loadComponent: scheduled },
  { path: 'assistance-request-resumen/:type/:selectedDate', loadComponent: scheduled },
  { path: 'assistance-request-summary/:type', loadComponent: summary },
  { path: 'assistance-request-summary/:type/:cancellationType', loadComponent: summary },
  ...FORMS.map(({ name, end }) => ({
    ...resultPage('assistance-request-confirmation/:type/:uniqueCode', end, isFiled),
    canMatch: [isOneOf((kind) => kind.form === name && !kind.isLeftToAssistant)],
  })),
  {
    path: 'assistance-request-detail-plan-hogar-change/:cancellationType',
    data: { part: 'home' },
    loadComponent: remainingPlan,
  },
  {
    path: 'assistance-request-detail-plan-mobile-change/:cancellationType',
    data: { part: 'mobile' },
    loadComponent: remainingPlan,
  },
  {
    path: 'reconnection-form',
    loadComponent: () =>
      import('./reactivation/reactivation-form.page').then((m) => m.ReactivationFormPage),
  },
  {
    path: 'reconnection-contract',
    loadComponent: () =>
      import('./reactivation/reactivation-terms.page').then((m) => m.ReactivationTermsPage),
  },
  {
    path: 'reconnection-confirmation/:uniqueCode',
    canActivate: [isFiled],
    loadComponent: () =>
      import('./reactivation/reactivation-confirmation.page').then(
        (m) => m.ReactivationConfirmationPage,
      ),
  },
  {
    path: 'assistance-request-link/:type',
    loadComponent: () =>
      import('./information/information.page').then((m) => m.RequestInformationPage),
  },
];
