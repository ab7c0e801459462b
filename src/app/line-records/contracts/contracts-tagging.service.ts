import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import {
  ActionType,
  ComponentType,
  ObservabilityAttributeKeys as Keys,
} from '../../core/analytics/observability-attributes';
import { CustomerService } from '../../core/customer/customer.service';
import { SelectedProductService } from '../../core/products/selected-product.service';
import { StorageService } from '../../core/storage/storage.service';
import { monitoredProduct } from '../../plans/parts/monitored-product';
import { Phone } from '../../platform/phone';

/** Reports what customers do with their contracts. */
@Injectable({ providedIn: 'root' })
export class ContractsTaggingService {
  private readonly analytics = inject(AnalyticsService);
  private readonly customerService = inject(CustomerService);
  private readonly products = inject(SelectedProductService);
  private readonly storage = inject(StorageService);
  private readonly phone = inject(Phone);

  /** Reports to the tag manager, about the chosen line. */
  push(category: string, action: string, label: string, more?: GtmDimensions): void {
    const { currentProduct, selectedProduct } = this.products;
    void this.analytics.report({
      product: currentProduct ?? selectedProduct,
      gtm: [category, action, label, more],
    });
  }

  view(label: string, more?: GtmDimensions): void {
    this.push('pageview', 'view', label, more);
  }

  click(label: string, more?: GtmDimensions): void {
    this.push('descarga de contrato', 'click', label, more);
  }

  log(
    event: string,
    extras?: Readonly<Record<string, unknown>>,
    flow?: Readonly<Record<string, unknown>>,
  ): void {
    void this.analytics.report({ firebaseFlow: [event, flow, extras] });
  }

  /** Reports to monitoring, about the whole product, also for a bundle. */
  monitor(action: 'event' | 'click' | 'view', label: string, contractType = ''): void {
    const { selectedProduct } = this.products;
    const attributes = {
      'qdl.dc.label': label,
      [Keys.componentName]: 'Descargar mis contratos',
      'os.name': this.phone.isAndroid ? 'Android' : 'Ios',
      'qdl.dc.documento': this.customerService.selectedCustomer.current?.documentNumber,
      'qdl.dc.numero_cliente': selectedProduct?.identifier,
      'qdl.dc.tipo_producto': monitoredProduct(selectedProduct, this.storage),
      'qdl.dc.tipo_contrato': contractType,
      [Keys.componentType]: (action === 'click' ? 'BUTTON' : 'OTHER') satisfies ComponentType,
      [Keys.componentSubType]: 'ENTRYPONT', // the reports have this spelling
      [Keys.actionType]: 'NAVIGATE' satisfies ActionType,
      [Keys.actionExternal]: false,
    };
    void this.analytics.report({ action: [action, attributes] });
  }
}
