import { inject, Injectable } from '@angular/core';
import { Unsubscribable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmService } from '../../core/analytics/gtm.service';
import { tellLoadTime } from '../../core/analytics/load-time';
import { ObservabilityAttributeKeys as Keys } from '../../core/analytics/observability-attributes';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { SwrveService } from '../../core/analytics/swrve.service';
import { TrackingService } from '../../core/analytics/tracking.service';
import { CustomerService } from '../../core/customer/customer.service';
import { ProductService } from '../../core/products/product.service';
import { isBundleProduct } from '../../core/products/product-types';
import { StorageService } from '../../core/storage/storage.service';

/** What the home reports of itself. */
@Injectable({ providedIn: 'root' })
export class HomeAnalyticsService {
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly swrveService = inject(SwrveService);
  private readonly trackingService = inject(TrackingService);

  private get product() {
    return this.productService.selectedProduct.current;
  }
  private get customer() {
    return this.customerService.selectedCustomer.current;
  }
  private get label() {
    return this.gtmService.getTypeCustomer(this.product, true) ?? '';
  }

  /** A home was made: once for each start and sign-in. */
  opened(): void {
    void this.trackingService.trackEvent({ code: environment.adjustEventTokens['home'] });
    if (this.storage.getData('firstTime') === null) this.swrveService.event('homepage');
  }

  pageView(): void {
    const { product, label } = this;
    const dimensions = this.gtmService.customerDimensions();
    this.swrveService.identify(this.customer?.documentNumber ?? '');
    void this.gtmService.pushGTM('pageview', 'view', label, {
      ...dimensions,
      dimension5: product?.productName,
      dimension8: product?.commercialInternetSpeed,
      dimension12: (product?.hasBO && product.ott?.[0]?.ottName) || '',
    });
    if (isBundleProduct(product))
      void this.gtmService.pushGTM('banner', 'view', 'afilia lma', {
        ...dimensions,
        dimension4: label,
      });
    this.signInTime();
  }

  /** From sending the password to the home. */
  private signInTime(): void {
    const start = this.storage.getData('startTimeLoadingLogin');
    if (start === null) return;
    this.storage.removeData('startTimeLoadingLogin');
    this.firebaseAnalytics.logFirebaseEvent('view_onb_carga_login_tiempo', {
      documento: this.customer?.documentNumber,
      tipo_cliente: this.gtmService.getTypeCustomer(this.product),
      origen: 'login_titular',
      tiempo_carga: performance.now() - Number(start),
    });
  }

  recordError(error: unknown): void {
    this.observabilityService.recordError(error);
  }

  /** The back end has answered, or failed to. */
  widgetsAsked(start: number, error?: unknown): void {
    const time = performance.now() - start;
    this.observabilityService.registerPageAction('Consulta servicio de widgets', time, error);
  }

  /** Named after the product that shows by now. */
  widgetsHandled(): void {
    const name = this.label.replaceAll(' ', '_');
    this.firebaseAnalytics.setFirebaseBasicDimensions(name, this.product, this.customer);
  }

  setAnalyticsChargeTime(start: number): void {
    const time = performance.now() - start;
    void tellLoadTime(this.gtmService, this.label, String(Math.round(time)));
    this.firebaseAnalytics.setFirebaseBasicDimensions(
      'view_loading_circular_home',
      this.product,
      this.customer,
      { tiempo_carga: time, origen: this.storage.getData('appOpening') ? 'login' : 'otro' },
    );
    this.storage.removeData('appOpening');
  }

  userUpdate(): void {
    this.swrveService.userUpdate({
      'Nombre producto': this.product?.productName ?? '',
      'Línea seleccionada': this.product?.identifier,
    });
  }

  /** Monitoring knows whom and what it watches. */
  followProduct(): Unsubscribable {
    return this.productService.selectedProduct.current$.subscribe((product) => {
      const set = (key: keyof typeof Keys, value: unknown) =>
        this.observabilityService.setCustomAttribute(Keys[key], value);
      const flow = this.storage.getData('MSALauthenticationFlow');
      if (flow === 'otp') set('global.user.phoneNumber', this.storage.getData('MSALphoneNumber'));
      set('login.credentialType', flow);
      set('global.user.idCardType', this.customer?.documentType);
      set('global.user.idCardNumber', this.customer?.documentNumber);
      set('global.user.serviceType', product?.productName);
      set('global.user.serviceId', product?.identifier);
    });
  }
}
