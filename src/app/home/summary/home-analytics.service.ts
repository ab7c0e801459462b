import { inject, Injectable } from '@angular/core';
import { Unsubscribable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerType, customerTypeLabel } from '../../core/analytics/customer-type';
import { ObservabilityAttributeKeys as Keys } from '../../core/analytics/observability-attributes';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { SwrveService } from '../../core/analytics/swrve.service';
import { CustomerService } from '../../core/customer/customer.service';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { identity } from '../../core/session/signed-in';
import { dropMark, startMark } from '../../core/start-up/start-marks';
import { StorageService } from '../../core/storage/storage.service';

/** Reports the events of the home. */
@Injectable({ providedIn: 'root' })
export class HomeAnalyticsService {
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly analytics = inject(AnalyticsService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly swrveService = inject(SwrveService);

  private get product() {
    return this.productService.selectedProduct.current;
  }
  private get customer() {
    return this.customerService.selectedCustomer.current;
  }
  private get label() {
    return customerTypeLabel(this.product?.productID, true);
  }

  /**
   * Reports that the home has opened: after each start and sign-in, and when the customer comes back from
   * another tab.
   */
  opened(): void {
    void this.analytics.report({
      adjust: environment.adjustEventTokens['home'],
      swrve: startMark(this.storage, 'firstTime') === null ? 'homepage' : undefined,
    });
  }

  pageView(): void {
    const { product, label } = this;
    this.swrveService.identify(this.customer?.documentNumber ?? '');
    const dimensions = {
      dimension5: product?.productName,
      dimension8: product?.commercialInternetSpeed,
      dimension12: (product?.hasBO && product.ott?.[0]?.ottName) || '',
    };
    void this.analytics.report({ gtm: ['pageview', 'view', label, dimensions] });
    if (isBundleProduct(product))
      void this.analytics.report({ gtm: ['banner', 'view', 'afilia lma', { dimension4: label }] });
    this.signInTime();
  }

  /** Reports the time from sending the password to the home. */
  private signInTime(): void {
    const start = startMark(this.storage, 'startTimeLoadingLogin');
    if (start === null) return;
    dropMark(this.storage, 'startTimeLoadingLogin');
    const details = {
      documento: this.customer?.documentNumber,
      tipo_cliente: customerType(this.product),
      origen: 'login_titular',
      tiempo_carga: performance.now() - Number(start),
    };
    void this.analytics.report({ firebasePlain: ['view_onb_carga_login_tiempo', details] });
  }

  recordError(error: unknown): void {
    void this.analytics.report({ error });
  }

  /** Reports how long it took to know the widgets, from the cache or the back end, or that this has failed. */
  widgetsKnown(start: number, error?: unknown): void {
    const time = performance.now() - start;
    void this.analytics.report({ load: ['Consulta servicio de widgets', time, error] });
  }

  /** Reports an answer or a failure of the back end, under the name of the product that is selected by now. */
  widgetsAsked(start: number, error?: unknown): void {
    this.widgetsKnown(start, error);
    void this.analytics.report({ firebaseBasic: this.label.replaceAll(' ', '_') });
  }

  setAnalyticsChargeTime(start: number): void {
    const time = performance.now() - start;
    const origen = startMark(this.storage, 'appOpening') ? 'login' : 'otro';
    void this.analytics.report({
      gtm: ['tiempo de carga', this.label, String(Math.round(time))],
      firebaseBasic: ['view_loading_circular_home', { tiempo_carga: time, origen }],
    });
    dropMark(this.storage, 'appOpening');
  }

  userUpdate(): void {
    this.swrveService.userUpdate({
      'Nombre producto': this.product?.productName ?? '',
      'Línea seleccionada': this.product?.identifier,
    });
  }

  /** Tells monitoring which customer and product it watches. */
  followProduct(): Unsubscribable {
    return this.productService.selectedProduct.current$.subscribe((product) => {
      const set = (key: keyof typeof Keys, value: unknown) =>
        this.observabilityService.setCustomAttribute(Keys[key], value);
      const flow = identity(this.storage, 'authenticationFlow');
      if (flow === 'otp') set('global.user.phoneNumber', identity(this.storage, 'phoneNumber'));
      set('login.credentialType', flow);
      set('global.user.idCardType', this.customer?.documentType);
      set('global.user.idCardNumber', this.customer?.documentNumber);
      set('global.user.serviceType', product?.productName);
      set('global.user.serviceId', product?.identifier);
    });
  }
}
