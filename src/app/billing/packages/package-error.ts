import { inject } from '@angular/core';
import { Params, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { onBackKey } from '../../core/back-key';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { onePageBack } from '../../core/navigation/one-page-back';
import { ProductService } from '../../core/products/product.service';
import { rowOf } from '../../core/row-of';
import { FAILED } from '../../shared/result/failed';
import { Result } from '../../shared/result/result.page';
import { beforeCatalogue, UNANSWERED } from './package-records';

const HOME = `/${MainRoutes.home}`;

/**
 * Page that "ENTENDIDO" opens, by the number of the error. The categories could not be loaded: 0. The catalogue could
 * not: 0 for a line with a bill, 1 for any other. After an order without an answer, the home shows whether the package
 * has arrived.
 */
const TARGETS: Readonly<Record<string, string>> = {
  0: HOME,
  1: '/intranet/summary/package',
  [UNANSWERED]: HOME,
};

const FAILURE = { ...FAILED, lines: ['Inténtalo nuevamente'] };
const UNSURE = {
  picture: 'assets/img/icon_stopper_exclamation.png',
  heading: 'Tu paquete podría estar activo',
  lines: ['Antes de comprarlo otra vez, mira en tu inicio si ya lo tienes'],
};

/** Error page for a failed step of buying a package. */
export function packageError({ type }: Params): Result {
  const nav = inject(NavController);
  const router = inject(Router);
  const back = onePageBack();
  const home = goHome();
  const below = beforeCatalogue(inject(ProductService).selectedProduct.current);
  const target = rowOf(TARGETS, String(type));
  const isUnsure = type === UNANSWERED;
  if (isUnsure) onBackKey(() => void home());
  return {
    ...(isUnsure ? UNSURE : FAILURE),
    header: { title: 'Paquetes', backTo: isUnsure ? HOME : undefined, below },
    buttons: {
      ENTENDIDO: async () => {
        if (target) await nav.navigateForward(target, { replaceUrl: true });
        else if (!(await back())) await router.navigateByUrl(below);
      },
    },
  };
}
