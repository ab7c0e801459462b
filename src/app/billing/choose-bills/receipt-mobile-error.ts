import { inject } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerType } from '../../core/analytics/customer-type';
import { onBackKey } from '../../core/back-key';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { ProductService } from '../../core/products/product.service';
import { Phone } from '../../platform/phone';
import { Result } from '../../shared/result/result.page';

/** Error page for scheduled payments that could not be loaded. */
export function scheduleFailed(): Result {
  const analytics = inject(AnalyticsService);
  const { selectedProduct } = inject(ProductService);
  const home = goHome();
  onBackKey(() => void home());
  return withoutBills('¡Oh no, algo sucedió!', () => {
    const dimension2 = customerType(selectedProduct.current, true);
    void analytics.report({ gtm: ['Ups', 'click', 'Reintentar', { dimension2 }] });
    void home();
  });
}

/** Error page for bills that cannot be paid. */
export const billsRefused = (): Result =>
  withoutBills('No hemos podido continuar con tu transacción', goHome());

/** Error page for bills that cannot be shown. It must not sound as if a payment before had failed. */
export const billsMissing = (): Result => withoutBills('No pudimos mostrar tus recibos', goHome());

function withoutBills(heading: string, retry: () => unknown): Result {
  const analytics = inject(AnalyticsService);
  whileInView(() => {
    void analytics.report({
      gtm: ['Pagos', 'error', 'Oh no algo sucedio', { dimension15: '' }],
      firebaseBasic: 'view_error_pagos_p1',
    });
  });
  return {
    header: { title: 'Pago de recibo', backTo: MainRoutes.home },
    picture: 'assets/img/error_perro.png',
    heading,
    lines: ['Inténtalo nuevamente en 5&nbsp;minutos'],
    buttons: { [inject(Phone).isAndroid ? 'REINTENTAR' : 'Reintentar']: retry },
  };
}
