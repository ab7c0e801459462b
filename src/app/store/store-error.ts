import { inject } from '@angular/core';
import { Params } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { FirebaseAnalyticsService } from '../core/analytics/firebase-analytics.service';
import { onBackKey } from '../core/back-key';
import { MainRoutes } from '../core/constants/main-routes';
import { goHome } from '../core/go-home';
import { PageStateService } from '../core/page-state.service';
import { ProductService } from '../core/products/product.service';
import { rowOf } from '../core/row-of';
import { StorageService } from '../core/storage/storage.service';
import { asMarkup } from '../core/texts';
import { vreltaFlagText } from '../plans/home/offer-texts';
import { FAILED } from '../shared/result/failed';
import { Result } from '../shared/result/result.page';
import { StoreAnalytics } from './store-analytics.service';

const HOME = `/${MainRoutes.home}`;
const TITLES: Readonly<Record<string, string>> = {
  upselling: 'Cambiar mi plan',
  streaming: 'Streaming Zelkoran',
  'Star+': 'Star+',
  'ZEVOD+': 'ZEVOD+',
};
/** Their customers always go home. */
const PARTNERS = ['streaming', 'Star+', 'ZEVOD+'];

/** Category and dimension 4 of the view. */
const VIEWS: Readonly<Record<string, readonly [string, string]>> = {
  sva: ['Bloques Hogar', 'Bloques de Canales'],
  device: ['Equipos Hogar', 'Decos y repetidores'],
  upselling: ['Equipos Hogar', 'Cambiar mi plan'],
};

const pageBefore = (url: string) => (!url || url.includes('/intranet/deeplink') ? HOME : url);

/** A flow of the store has failed: `type` says which. Leads back to where the customer entered it. */
export function storeError({ type = '', code = '' }: Params): Result {
  const flow = String(type);
  const analytics = inject(StoreAnalytics);
  const nav = inject(NavController);
  const home = goHome();
  // a link's page has nothing to go back to
  const back = pageBefore(inject(PageStateService).getPreviusPage());
  const leave = () =>
    PARTNERS.includes(flow) || back === HOME
      ? home()
      : nav.navigateForward(back, { replaceUrl: true, animationDirection: 'back' });
  onBackKey(() => void leave());

  if (flow === 'upselling') {
    void analytics.tell(['pageview', 'view', 'Oh no algo sucedió'], {
      dimension4: 'Migracion',
      dimension5: inject(ProductService).selectedProduct.current?.productName,
    });
    inject(FirebaseAnalyticsService).setFirebaseDynamicDimensions(
      'view_error_generico_total_tienda',
      { tecnologia_origen: true, zona_vrelta: vreltaFlagText(inject(StorageService)) },
    );
  }
  const view = rowOf(VIEWS, flow);
  if (view) analytics.track([view[0], 'view', 'Ups algo salió mal'], { 4: view[1] });

  return {
    ...FAILED,
    header: { title: rowOf(TITLES, flow) ?? 'Tienda', backTo: back, quiet: true },
    lines: ['Inténtalo nuevamente', code && `Tipo: ${asMarkup(String(code))}`],
    ways: {
      Entendido: () => {
        analytics.track(['Ups', 'click', 'Entendido']);
        return leave();
      },
    },
  };
}
