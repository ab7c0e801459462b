import { inject, Injectable } from '@angular/core';
import { CustomerService } from '../customer/customer.service';
import { ProductService } from '../products/product.service';
import { FirebaseAnalyticsService, ReportedProduct } from './firebase-analytics.service';
import { GtmDimensions, GtmService } from './gtm.service';
import { ComponentType, ObservabilityAttributeKeys as Keys } from './observability-attributes';
import { ObservabilityService } from './observability.service';
import { SwrveService } from './swrve.service';
import { TrackingService } from './tracking.service';

type Details = Readonly<Record<string, unknown>>;
type Named = string | readonly [name: string, more?: Details];

/** An event, with one field for each service that gets it. */
export interface AppEvent {
  /** Product that the event is about, if not the selected one. With null, the tag manager gets no dimensions 1 to 3. */
  product?: ReportedProduct | null;
  /** Event for the tag manager. Dimensions 1 to 3 say who the customer is; `more` adds others or replaces these. */
  gtm?: readonly [category: string, action: string, label: string, more?: GtmDimensions];
  /** Event for Firebase, with all that is known of the customer and the product. */
  firebase?: Named;
  /** Event for Firebase with only the customer's document, and the number and kind of the product. */
  firebaseBasic?: Named;
  /** Event for Firebase about the selected product, with those fields of `flow` that the reports know. */
  firebaseFlow?: string | readonly [name: string, flow?: Details, more?: Details];
  /** Event for Firebase with these details alone. */
  firebasePlain?: Named;
  /** Event for the engagement service, where it can start a campaign. */
  swrve?: Named;
  /** The attribution code. */
  adjust?: string;
  /** Monitoring: how long a component took until it had its data, or failed. */
  load?: readonly [component: string, time: number, error?: unknown];
  /** Monitoring: a component shows. */
  view?: string;
  /** Monitoring: a tap. */
  click?: readonly [component: string, type: ComponentType];
  /** Monitoring: any other action, with its attributes. */
  action?: readonly [name: string, attributes: Details];
  /** Monitoring: an unexpected error. */
  error?: unknown;
}

/** Turns an event that is only a name into the form with details. */
const withDetails = <T extends readonly [string, ...unknown[]]>(event: string | T) =>
  (typeof event === 'string' ? [event] : event) as T;

/** Sends each event to the services that it names. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly swrveService = inject(SwrveService);
  private readonly trackingService = inject(TrackingService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  /** Resolves when the tag manager has its event. */
  async report(event: AppEvent): Promise<void> {
    const { product = this.productService.selectedProduct.current } = event;
    if (event.firebase !== undefined) {
      const [name, more] = withDetails(event.firebase);
      this.firebaseAnalytics.setFirebaseNewDimensions(name, product, null, {}, more);
    }
    if (event.firebaseBasic !== undefined) {
      const [name, more] = withDetails(event.firebaseBasic);
      const customer = this.customerService.selectedCustomer.current;
      this.firebaseAnalytics.setFirebaseBasicDimensions(name, product, customer, more);
    }
    if (event.firebaseFlow !== undefined)
      this.firebaseAnalytics.setFirebaseDynamicDimensions(...withDetails(event.firebaseFlow));
    if (event.firebasePlain !== undefined)
      this.firebaseAnalytics.logFirebaseEvent(...withDetails(event.firebasePlain));
    if (event.swrve !== undefined) this.swrveService.event(...withDetails(event.swrve));
    if (event.adjust !== undefined) void this.trackingService.trackEvent({ code: event.adjust });
    if (event.load) this.observabilityService.registerPageAction(...event.load);
    if (event.view !== undefined)
      this.observabilityService.addPageAction(event.view, {
        [Keys.componentName]: event.view,
        [Keys.componentType]: 'CARD',
        [Keys.actionType]: 'COMPONENT_LOAD',
      });
    if (event.click)
      this.observabilityService.addPageAction('click', {
        [Keys.componentName]: event.click[0],
        [Keys.componentType]: event.click[1],
        [Keys.actionType]: 'CLICK',
      });
    if (event.action) this.observabilityService.addPageAction(...event.action);
    if (event.error !== undefined) this.observabilityService.recordError(event.error);
    if (!event.gtm) return;
    const [category, action, label, more] = event.gtm;
    const dimensions = { ...this.gtmService.customerDimensions(product), ...more };
    await this.gtmService.pushGTM(category, action, label, dimensions);
  }

  /** Name of a product in the reports, with its speed or its gigabytes. */
  productType(product = this.productService.selectedProduct.current as ReportedProduct | null) {
    return this.firebaseAnalytics.getProductType(product);
  }
}
