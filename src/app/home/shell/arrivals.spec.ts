import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DefaultExport, NavigationEnd, provideRouter, Router, Routes } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { lastRoute } from '../../platform/has-page';
import { arrivalAt } from './arrivals';

@Component({ template: '' })
class Page {}

/** Routes of the signed-in area with their data, but without guards and pages. */
const addresses = (routes: Routes): Routes =>
  routes.map(({ path, pathMatch, redirectTo, data, children, loadChildren }) => {
    if (redirectTo !== undefined) return { path, pathMatch, redirectTo };
    if (children) return { path, data, children: addresses(children) };
    if (!loadChildren) return { path, pathMatch, data, component: Page };
    return {
      path,
      data,
      loadChildren: async () =>
        addresses(((await loadChildren()) as DefaultExport<Routes>).default),
    };
  });

beforeEach(() =>
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        ...addresses([
          { path: 'intranet', loadChildren: () => import('../../routes/intranet.routes') },
        ]),
        { path: '**', component: Page },
      ]),
    ],
  }),
);

it.each([
  { url: '/intranet/summary', event: 'inicio_footer_click' },
  { url: '/intranet/summary/package', event: 'inicio_footer_click' },
  { url: '/intranet/summary/payment', event: 'inicio_footer_click', hasFooter: false },
  { url: '/intranet/up-to-date', tab: 'bills', hasFooter: false },
  { url: '/intranet/store', tab: 'store', event: 'tienda_footer_click' },
  { url: '/intranet/store/store-summary/any', hasFooter: false },
  { url: '/intranet/store/oferta-contingente' },
  { url: '/intranet/store/store-submenu/CaeqComponent/home' },
  { url: '/intranet/store/store-submenu/ServiceEquipmentComponent/home', hasFooter: false },
  { url: '/intranet/store/store-error/COMBO%2B', hasFooter: false },
  { url: '/intranet/store/store-error/Recargas' },
  { url: '/intranet/assistance-traza', tab: 'support', event: 'asistencia_footer_click' },
  {
    url: '/intranet/assistance-traza/assistance-support/detail/1',
    tab: 'support',
    hasFooter: false,
  },
  { url: '/intranet/assistance-traza/assistance-support/detail/3', tab: 'support' },
  { url: '/intranet/assistance-traza/assistance-support/tips/2', hasFooter: false },
  { url: '/intranet/zelkoran-club', tab: 'club' },
  { url: '/intranet/gestion-hogar', tab: null },
  { url: '/intranet/gestion-hogar/router-decos', hasFooter: false },
  { url: '/intranet/deeplink/asistencia', selects: 'support' },
  { url: '/intranet/deeplink/jugar', selects: 'club' },
  { url: '/intranet/deeplink/recargamizelkoran' },
  { url: '/intranet/deeplink/tips-educativos', tab: 'support' },
  { url: '/intranet/deeplink/zclub-ruleta' },
  { url: '/intranet/deeplink/descubre', hasFooter: false },
  { url: '/intranet/error-page/erroresCpl/error-compra-motor', hasFooter: false },
  { url: '/extranet/requests-history/all', hasFooter: false },
])('$url', async ({ url, ...arrival }) => {
  const router = TestBed.inject(Router);
  const ended = firstValueFrom(
    router.events.pipe(filter((event) => event instanceof NavigationEnd)),
  );
  await router.navigateByUrl(url);
  const found = arrivalAt((await ended).url, lastRoute(router));
  expect(found).toEqual({ tab: 'home', hasFooter: true, ...arrival });
});
