import { inject, Injectable } from '@angular/core';
import { AnalyticsService, AppEvent } from '../analytics/analytics.service';
import { customerType } from '../analytics/customer-type';
import { localTime } from '../dates';
import { ProductService } from '../products/product.service';
import { identity, Identity } from '../session/signed-in';
import { StorageService } from '../storage/storage.service';

/** Reports the steps of the start-up page. */
@Injectable({ providedIn: 'root' })
export class StartUpAnalyticsService {
  private readonly analytics = inject(AnalyticsService);
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);

  trackStepOrError(text: string, action = 'error'): void {
    void this.analytics.report({ product: null, gtm: ['support', action, text] });
  }

  /** Event of the error modal. `dimension1` is the failed call, or the line. */
  modalEvent(dimension1: string): AppEvent {
    const dimensions = {
      dimension1,
      dimension2: 'null',
      dimension3: 'null',
      dimension4: 'Login - getProducts',
    };
    return { gtm: ['pageview', 'view', 'Ups algo salió mal', dimensions] };
  }

  trackNoServices(dimension1: string): void {
    const dimensions = { dimension1, dimension2: 'null', dimension3: 'null' };
    void this.analytics.report({
      gtm: ['pageview', 'view', 'No cuentas con servicios contratados', dimensions],
      swrve: 'pantalla_sin servicios contratados',
    });
  }

  /** Reports a back-end call of the start, and its duration. */
  trackCall(name: string, start: number, error?: unknown): void {
    const load = [name, performance.now() - start, error] as const;
    void this.analytics.report({ load, error: error || undefined });
  }

  setErrorFirebaseDimensions(
    name: string,
    tipo_login: string,
    documento: string,
    error_descripcion: string,
    numero_cliente?: string,
  ): void {
    const details = {
      documento,
      tipo_login,
      error_descripcion,
      error_origen: 'support',
      hora: localTime(),
      ...(numero_cliente && { numero_cliente }),
    };
    void this.analytics.report({ firebasePlain: [name, details] });
  }

  /** Reports that the products could not be loaded. */
  etiquetadoErrorPI(signIn: string): void {
    const noted = (key: keyof Identity) => identity(this.storage, key) ?? '';
    const [document, phone] = [noted('documentNumber'), noted('phoneNumber')];
    this.setErrorFirebaseDimensions(
      'view_error_home',
      signIn,
      document,
      'product inventory',
      phone,
    );
    const dimensions = {
      dimension1: document,
      dimension3: phone,
      dimension4: 'product inventory',
      dimension12: noted('authenticationFlow'),
      dimension13: noted('documentType'),
    };
    void this.analytics.report({
      product: null,
      gtm: ['pageview', 'view', 'Ups algo salió mal', dimensions],
    });
  }

  /** Reports how long the loader showed before the on-boarding or the home. */
  trackSpinner(kind: 'preonboarding' | 'persistencia', start: number, isRestoring = true): void {
    const elapsed = performance.now() - start;
    const product = this.productService.selectedProduct.current;
    const document = identity(this.storage, 'documentNumber');
    const restored = kind === 'persistencia';
    const type = customerType(product);
    const dimensions = restored
      ? {
          dimension1: document,
          dimension2: type,
          dimension3: product?.identifier,
          dimension4: kind,
          dimension5: product?.productName,
          dimension12: document,
        }
      : { dimension4: kind };
    const details = {
      service_ID: this.storage.getServiceID(),
      tiempo_carga: elapsed,
      hora: localTime(),
      ...(restored && {
        tipo_producto: this.analytics.productType(product).trim(),
        documento: document,
        tipo_cliente: type,
        numero_cliente: product?.identifier,
      }),
      origen: restored || isRestoring ? kind : 'login',
    };
    void this.analytics.report({
      product: null,
      gtm: ['pageview', 'view', 'loading_horizontal', dimensions],
      firebasePlain: ['view_loading_horizontal', details],
      load: ['Loading Horizontal End', elapsed],
    });
    void this.analytics.report({
      product: null,
      gtm: ['tiempo de carga', 'loading_horizontal', `${Math.round(elapsed)}M`, dimensions],
    });
  }
}
