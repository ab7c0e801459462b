import { inject, Injectable } from '@angular/core';
import { FirebaseAnalyticsService } from '../analytics/firebase-analytics.service';
import { GtmService } from '../analytics/gtm.service';
import { tellLoadTime } from '../analytics/load-time';
import { ObservabilityService } from '../analytics/observability.service';
import { localTime } from '../dates';
import { ProductService } from '../products/product.service';
import { StorageService } from '../storage/storage.service';

/** What the start-up page reports of its steps. */
@Injectable({ providedIn: 'root' })
export class StartUpAnalyticsService {
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);

  trackStepOrError(text: string, action = 'error'): void {
    void this.gtmService.pushGTM('support', action, text);
  }

  /** What the error modal reports when it opens: what has failed, or for which line. */
  gtmError(dimension1: string) {
    return {
      event: 'atm.event',
      eventCategory: 'pageview',
      eventAction: 'view',
      eventLabel: 'Ups algo salió mal',
      dimension1,
      dimension2: 'null',
      dimension3: 'null',
      dimension4: 'Login - getProducts',
    };
  }

  /** A back-end call of the start, with the time it took. */
  trackCall(name: string, start: number, error?: unknown): void {
    this.observabilityService.registerPageAction(name, performance.now() - start, error);
    if (error) this.observabilityService.recordError(error);
  }

  setErrorFirebaseDimensions(
    name: string,
    tipo_login: string,
    documento: string,
    error_descripcion: string,
    numero_cliente?: string,
  ): void {
    this.firebaseAnalytics.logFirebaseLogin(name, {
      documento,
      tipo_login,
      error_descripcion,
      error_origen: 'support',
      hora: localTime(),
      ...(numero_cliente && { numero_cliente }),
    });
  }

  /** The inventory could not be had. */
  etiquetadoErrorPI(signIn: string): void {
    const noted = (key: string) => this.storage.getData(`MSAL${key}`) ?? '';
    const [document, phone] = [noted('documentNumber'), noted('phoneNumber')];
    this.setErrorFirebaseDimensions(
      'view_error_home',
      signIn,
      document,
      'product inventory',
      phone,
    );
    void this.gtmService.pushGTM('pageview', 'view', 'Ups algo salió mal', {
      dimension1: document,
      dimension3: phone,
      dimension4: 'product inventory',
      dimension12: noted('authenticationFlow'),
      dimension13: noted('documentType'),
    });
  }

  /** How long the loader showed before the on-boarding or the home came. */
  trackSpinner(kind: 'preonboarding' | 'persistencia', start: number, isRestoring = true): void {
    const elapsed = performance.now() - start;
    const product = this.productService.selectedProduct.current;
    const document = this.storage.getData('MSALdocumentNumber');
    const restored = kind === 'persistencia';
    const type = this.gtmService.getTypeCustomer(product);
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
    void this.gtmService.pushGTM('pageview', 'view', 'loading_horizontal', dimensions);
    void tellLoadTime(this.gtmService, 'loading_horizontal', elapsed, dimensions);
    this.firebaseAnalytics.logFirebaseEvent('view_loading_horizontal', {
      service_ID: this.storage.getServiceID(),
      tiempo_carga: elapsed,
      hora: localTime(),
      ...(restored && {
        tipo_producto: this.firebaseAnalytics.getProductType(product).trim(),
        documento: document,
        tipo_cliente: type,
        numero_cliente: product?.identifier,
      }),
      origen: restored || isRestoring ? kind : 'login',
    });
    this.observabilityService.registerPageAction('Loading Horizontal End', elapsed);
  }
}
