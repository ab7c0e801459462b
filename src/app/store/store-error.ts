import { inject } from '@angular/core';
import { Params, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { onBackKey } from '../core/back-key';
import { MainRoutes } from '../core/constants/main-routes';
import { goHome } from '../core/go-home';
import { PageStateService, StoreErrorState } from '../core/page-state.service';
import { getOriginSystem } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';
import { rowOf } from '../core/row-of';
import { StorageService } from '../core/storage/storage.service';
import { asMarkup } from '../core/texts';
import { vreltaFlagText } from '../plans/home/offer-texts';
import { FAILED } from '../shared/result/failed';
import { Result } from '../shared/result/result.page';

const HOME = `/${MainRoutes.home}`;
const TITLES: Readonly<Record<string, string>> = {
  upselling: 'Cambiar mi plan',
  streaming: 'Streaming Zelkoran',
  'Star+': 'Star+',
  'ZEVOD+': 'ZEVOD+',
};
/** Partners' flows, from which the error page always leads home. */
const PARTNERS = ['streaming', 'Star+', 'ZEVOD+'];

/** Category of the page's view, and its dimension 4. */
const VIEWS: Readonly<Record<string, readonly [string, string]>> = {
  sva: ['Bloques Hogar', 'Bloques de Canales'],
  device: ['Equipos Hogar', 'Decos y repetidores'],
  upselling: ['Equipos Hogar', 'Cambiar mi plan'],
};

const pageBefore = (url: string) => (!url || url.includes('/intranet/deeplink') ? HOME : url);

/** Error page for a flow of the store, which `type` names. Back leads to the page from which the flow was entered. */
export function storeError({ type = '', code = '' }: Params): Result {
  const kind = String(type);
  const analytics = inject(AnalyticsService);
  const nav = inject(NavController);
  const home = goHome();
  // empty when a link has opened the flow: then there is no page to go back to
  const before = inject(PageStateService).getPreviusPage();
  const entered = pageBefore(before);
  const state = inject(Router).currentNavigation()?.extras.state as StoreErrorState | undefined;
  const back = state?.back ?? entered;
  const leave = () =>
    PARTNERS.includes(kind) || back === HOME
      ? home()
      : nav.navigateForward(back, { replaceUrl: true, animationDirection: 'back' });
  onBackKey(() => undefined); // the back key does nothing, so that the customer reads about the failure first

  tellView(kind);

  return {
    ...FAILED,
    header: { title: rowOf(TITLES, kind) ?? 'Tienda', backTo: back, quiet: !!before },
    lines: ['Inténtalo nuevamente', code && `Tipo: ${asMarkup(String(code))}`],
    buttons: {
      Entendido: () => {
        void analytics.report({ gtm: ['Ups', 'click', 'Entendido'] });
        return leave();
      },
    },
  };
}

function tellView(kind: string): void {
  const analytics = inject(AnalyticsService);
  const storage = inject(StorageService);
  const product = inject(ProductService).selectedProduct.current;
  if (kind === 'upselling') {
    const dimensions = { dimension4: 'Migracion', dimension5: product?.productName };
    const flow = { tecnologia_origen: true, zona_vrelta: vreltaFlagText(storage) };
    void analytics.report({
      gtm: ['pageview', 'view', 'Oh no algo sucedió', dimensions],
      firebaseFlow: ['view_error_generico_total_tienda', flow],
    });
  }
  const [category, dimension4] = rowOf(VIEWS, kind) ?? [];
  const dimension8 = getOriginSystem(product);
  if (category)
    void analytics.report({
      gtm: [category, 'view', 'Ups algo salió mal', { dimension4, dimension8 }],
    });
}
