import { inject } from '@angular/core';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { onBackKey } from '../core/back-key';
import { MainRoutes } from '../core/constants/main-routes';
import { goHome } from '../core/go-home';
import { ProductService } from '../core/products/product.service';
import { Result } from '../shared/result/result.page';

/** Result page for an order that may have been taken: it got no answer, and the search for it has failed. */
export function unknownOrder(): Result {
  const home = goHome();
  onBackKey(() => void home());
  inject(ProductService).expectChange();
  void inject(AnalyticsService).report({
    gtm: ['pageview', 'view', 'Pedido sin respuesta'],
    firebase: 'view_pedido_sin_respuesta',
  });
  return {
    header: { title: 'Tu pedido', backTo: `/${MainRoutes.home}` },
    picture: 'assets/img/icon_stopper_exclamation.png',
    heading: 'Tu pedido podría estar en proceso',
    lines: ['Antes de pedirlo otra vez, mira en unos minutos si ya aparece'],
    buttons: { ENTENDIDO: home },
  };
}
