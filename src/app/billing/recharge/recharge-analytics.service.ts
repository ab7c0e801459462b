import { inject, Injectable } from '@angular/core';
import { environment } from '../../../environments/environment';
import { AnalyticsService } from '../../core/analytics/analytics.service';

const secondsSince = (start: number) => (performance.now() - start) / 1000;

/** Reports what happens on the pages of a top-up. */
@Injectable({ providedIn: 'root' })
export class RechargeAnalyticsService {
  private readonly analytics = inject(AnalyticsService);

  /** Reports that a request of the form has gone out, and how long after the page was made. */
  asked(name: string, start: number): void {
    void this.analytics.report({ load: [name, performance.now() - start] });
  }

  etiquetadoPageLoad(start: number): void {
    const tiempo_carga = secondsSince(start);
    void this.analytics.report({
      adjust: environment.adjustEventTokens['recharge'],
      swrve: 'flujo_recargas',
      gtm: ['pageview', 'view', 'Recargas paso 1'],
      firebaseBasic: 'view_recargas_p1',
    });
    void this.analytics.report({
      gtm: ['tiempo de carga', 'Recargas paso 1', `${tiempo_carga.toFixed(2)}M`],
      firebaseBasic: ['view_spinner_recargas', { tiempo_carga }],
    });
  }

  phoneSelected(number: string, offered: readonly string[]): void {
    void this.analytics.report({
      gtm: ['Desplegable Recargas', 'click', offered.join('&'), { dimension4: number }],
      firebaseBasic: ['recargas_click_desplegable', { numero_cliente: number }],
    });
  }

  setLog(): void {
    void this.analytics.report({ firebaseBasic: 'error_p1_recargas_campo_obligatorio' });
  }

  setPriceFirebase(price: number): void {
    if (price) void this.analytics.report({ firebaseBasic: `recargas_click_${price}` });
  }

  etiquetadoErrorNumeroNoActivo(number: string): void {
    const label = 'Este numero no se encuentra activo';
    void this.analytics.report({
      gtm: ['pageview', 'view', label, { dimension4: number }],
      firebaseBasic: ['error_p1_recargas_num_no_activo', { numero_cliente: number }],
    });
  }

  etiquetadoErrorNumeroZelkoran(number: string): void {
    const label = 'Ingresa un numero Zelkoran';
    void this.analytics.report({
      gtm: ['Recargas', 'Error', label, { dimension4: number }],
      firebaseBasic: ['error_p1_recargas_ingresa_num_zelkoran', { numero_cliente: number }],
    });
  }

  /** Reports the payment, and settles when the tag manager has it. */
  async paymentOpens(amount: number | string, start: number): Promise<void> {
    const dimensions = { dimension10: amount };
    await this.analytics.report({ gtm: ['Recargas', 'Paso 1', 'Continuar', dimensions] });
    const precio = String(amount);
    const about = { precio, producto: `Recargas ${precio}` };
    void this.analytics.report({ firebaseBasic: ['recargas_click_continuar_p1', about] });
    const tiempo_carga = secondsSince(start);
    void this.analytics.report({ firebaseBasic: ['view_spinner_recargas_p1', { tiempo_carga }] });
  }

  failed(code: string | undefined, start: number): void {
    void this.analytics.report({
      gtm: ['Recargas', 'error', 'Oh no algo sucedio', { dimension15: code }],
      firebaseBasic: 'view_error_recargas_p1',
      load: ['Error Recharge', performance.now() - start],
    });
  }
}
