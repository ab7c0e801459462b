import { afterNextRender, inject } from '@angular/core';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { Phone } from '../../platform/phone';
import { Result } from '../../shared/result/result.page';
import { RechargeAnalyticsService } from './recharge-analytics.service';
import { RechargeService } from './recharge.service';

/** Error page for every top-up that fails, with a code that the customer can name to an adviser. */
export function rechargeError(): Result {
  const { codeError } = inject(RechargeService);
  const analytics = inject(RechargeAnalyticsService);
  const start = performance.now();
  afterNextRender(() => analytics.failed(codeError, start));
  return {
    header: { title: 'Recarga', backTo: MainRoutes.home },
    picture: 'assets/img/error_perro.png',
    heading: '¡Ups! Algo salió mal',
    lines: ['Inténtalo nuevamente', codeError],
    // a new top-up starts from the home
    buttons: { [inject(Phone).isAndroid ? 'REINTENTAR' : 'Reintentar']: goHome() },
  };
}
