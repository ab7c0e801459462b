import { inject, Injectable } from '@angular/core';
import {
  ActionType,
  ComponentType,
  ObservabilityAttributeKeys as Keys,
} from '../core/analytics/observability-attributes';
import { ObservabilityService } from '../core/analytics/observability.service';
import { CustomerService } from '../core/customer/customer.service';
import { ProductService } from '../core/products/product.service';
import { StorageService } from '../core/storage/storage.service';
import { Phone } from '../platform/phone';
import { monitoredProduct } from '../plans/parts/monitored-product';

/** What monitoring learns of the club's pages. */
@Injectable({ providedIn: 'root' })
export class ClubObservabilityService {
  private readonly observabilityService = inject(ObservabilityService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly storage = inject(StorageService);
  private readonly phone = inject(Phone);

  addPageAction(
    name: string,
    label: string,
    componentName: string,
    element: ComponentType | 'view',
    extras?: Readonly<Record<string, unknown>>,
  ): void {
    const product = this.productService.selectedProduct.current;
    this.observabilityService.addPageAction(name, {
      [Keys.componentName]: componentName,
      'os.name': this.phone.isAndroid ? 'Android' : 'Ios',
      'qdl.zc.documento': this.customerService.selectedCustomer.current?.documentNumber,
      'qdl.zc.linea_movil': product?.productName,
      'qdl.zc.label': label,
      'qdl.zc.numero_cliente': product?.identifier,
      'qdl.zc.tipo_producto': monitoredProduct(product, this.storage),
      [Keys.componentType]: element,
      [Keys.componentSubType]: 'ENTRYPONT', // spelt so in the reports
      [Keys.actionType]: 'NAVIGATE' satisfies ActionType,
      [Keys.actionExternal]: false,
      ...extras,
    });
  }
}
