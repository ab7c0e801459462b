import { inject, Injectable } from '@angular/core';
import { environment } from '../../../environments/environment';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmDimensions, GtmService } from '../../core/analytics/gtm.service';
import { tellLoadTime } from '../../core/analytics/load-time';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { SwrveService } from '../../core/analytics/swrve.service';
import { TrackingService } from '../../core/analytics/tracking.service';
import { CustomerService } from '../../core/customer/customer.service';
import { ProductService } from '../../core/products/product.service';

const secondsSince = (start: number) => (performance.now() - start) / 1000;

/** What the pages of a top-up report. */
@Injectable({ providedIn: 'root' })
export class RechargeAnalyticsService {
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly swrveService = inject(SwrveService);
  private readonly trackingService = inject(TrackingService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  /** A request of the form has gone out, so long after the page was made. */
  asked(name: string, start: number): void {
    this.observabilityService.registerPageAction(name, performance.now() - start);
  }

  etiquetadoPageLoad(start: number): void {
    const tiempo_carga = secondsSince(start);
    void this.trackingService.trackEvent({ code: environment.adjustEventTokens['recharge'] });
    this.swrveService.event('flujo_recargas');
    void this.tagManager('pageview', 'view', 'Recargas paso 1');
    this.firebase('view_recargas_p1');
    void tellLoadTime(this.gtmService, 'Recargas paso 1', `${tiempo_carga.toFixed(2)}M`);
    this.firebase('view_spinner_recargas', { tiempo_carga });
  }

  phoneSelected(number: string, offered: readonly string[]): void {
    const dimensions = { dimension4: number };
    void this.tagManager('Desplegable Recargas', 'click', offered.join('&'), dimensions);
    this.firebase('recargas_click_desplegable', { numero_cliente: number });
  }

  setLog(): void {
    this.firebase('error_p1_recargas_campo_obligatorio');
  }

  setPriceFirebase(price: number): void {
    if (price) this.firebase(`recargas_click_${price}`);
  }

  etiquetadoErrorNumeroNoActivo(number: string): void {
    const label = 'Este numero no se encuentra activo';
    void this.tagManager('pageview', 'view', label, { dimension4: number });
    this.firebase('error_p1_recargas_num_no_activo', { numero_cliente: number });
  }

  etiquetadoErrorNumeroZelkoran(number: string): void {
    const label = 'Ingresa un numero Zelkoran';
    void this.tagManager('Recargas', 'Error', label, { dimension4: number });
    this.firebase('error_p1_recargas_ingresa_num_zelkoran', { numero_cliente: number });
  }

  /** Settles when the tag manager has it. */
  async paymentOpens(amount: number | string, start: number): Promise<void> {
    await this.tagManager('Recargas', 'Paso 1', 'Continuar', { dimension10: amount });
    const precio = String(amount);
    this.firebase('recargas_click_continuar_p1', { precio, producto: `Recargas ${precio}` });
    this.firebase('view_spinner_recargas_p1', { tiempo_carga: secondsSince(start) });
  }

  failed(code: string | undefined, start: number): void {
    void this.tagManager('Recargas', 'error', 'Oh no algo sucedio', { dimension15: code });
    this.firebase('view_error_recargas_p1');
    this.asked('Error Recharge', start);
  }

  private tagManager(category: string, action: string, label: string, more?: GtmDimensions) {
    const dimensions = { ...this.gtmService.customerDimensions(), ...more };
    return this.gtmService.pushGTM(category, action, label, dimensions);
  }

  private firebase(name: string, parameters?: Record<string, unknown>): void {
    const product = this.productService.selectedProduct.current;
    const customer = this.customerService.selectedCustomer.current;
    this.firebaseAnalytics.setFirebaseBasicDimensions(name, product, customer, parameters);
  }
}
