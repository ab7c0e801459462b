import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { GtmDimensions } from '../../../core/analytics/gtm.service';
import { localTime } from '../../../core/dates';
import { getOriginSystem } from '../../../core/products/product-types';
import { ProductService } from '../../../core/products/product.service';
import { StorageService } from '../../../core/storage/storage.service';
import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { getMigrationDimensions } from '../migration-dimensions';
import { flowOfOffer, vreltaFlagText } from '../offer-texts';

const IN_FLIGHT: Readonly<Record<number, readonly [label: string, event: string] | undefined>> = {
  1: ['Has solicitado una suspension de tu servicio', 'view_suspension_proceso_migra_hogar_COM'],
  2: ['Has solicitado una baja de tu servicio', 'view_baja_proceso_migra_hogar_COM'],
  3: ['Tienes un pedido de cambio de plan en proceso', 'view_capl_vuelo_migra_hogar'],
};

/** Names of the notice about an order of this type, or about a debt, in the tag manager and in Firebase. */
export const noticeOf = (pendingType: number): readonly [label: string, event?: string] =>
  pendingType
    ? (IN_FLIGHT[pendingType] ?? ['Tienes un pedido en proceso', 'view_orden_vuelo_migra_hogar'])
    : ['Deuda pendiente'];

/** Reports what happens in the list of home plans. */
@Injectable({ providedIn: 'root' })
export class PlanListEvents {
  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly storage = inject(StorageService);

  /** Tells the tag manager, with the dimensions of customer and line. */
  tell(action: string, label: string, more?: GtmDimensions): Promise<void> {
    const category = action === 'view' ? 'pageview' : 'Migracion';
    return this.analytics.report({ gtm: [category, action, label, more] });
  }

  /** Reports that a bundle's offers could not be loaded. */
  tellNoOffers(): void {
    const dimensions = { dimension4: 'Migracion', ...this.origin };
    const gtm = ['Migra JX', 'Error', 'No tenemos ofertas disponibles', dimensions] as const;
    void this.analytics.report({ gtm });
  }

  get origin(): GtmDimensions {
    return { dimension8: getOriginSystem(this.productService.selectedProduct.current) };
  }

  get productName(): GtmDimensions {
    return { dimension5: this.productService.selectedProduct.current?.productName };
  }

  /** Reports an offer to the tag manager, with the services that the home gains and loses. */
  tellOffer(action: string, label: string, offer: CatalogueOffer, name?: string): Promise<void> {
    const product = this.productService.selectedProduct.current;
    const isFibre = offer.offerMoreDetail?.internetTechnology === 'FTTH';
    return this.tell(action, label, {
      dimension5: name ?? product?.productName,
      dimension6: isFibre ? 'Si incluye Fibra' : 'No incluye fibra',
      dimension9: offer.productName,
      ...(product && getMigrationDimensions(product, offer)),
    });
  }

  log(event: string, isPlain = false): void {
    const flow = { tecnologia_origen: true, zona_vrelta: vreltaFlagText(this.storage) };
    void this.analytics.report({ firebaseFlow: isPlain ? event : [event, flow] });
  }

  logOffer(event: string, offer: CatalogueOffer, withChange = true): void {
    const product = this.productService.selectedProduct.current;
    const change =
      product && withChange ? getMigrationDimensions(product, offer, false, true) : undefined;
    void this.analytics.report({ firebaseFlow: [event, flowOfOffer(offer, this.storage), change] });
  }

  /** Reports that the plans of a home are loading. `zona_vrelta` is missing: the zone is not known yet. */
  tellSearch(): void {
    const hour = localTime().slice(0, 5);
    void this.analytics.report({
      gtm: ['migras hogar', 'hora inicio', hour, this.productName],
      firebaseFlow: ['view_spinner1_migra_hogar_COM', { tecnologia_origen: true }],
    });
    void this.tell('view', 'spinner 1-migra hogar', this.productName);
  }
}
