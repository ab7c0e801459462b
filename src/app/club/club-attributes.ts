import { inject } from '@angular/core';
import {
  ActionType,
  ComponentType,
  ObservabilityAttributeKeys as Keys,
} from '../core/analytics/observability-attributes';
import { CustomerService } from '../core/customer/customer.service';
import { ProductService } from '../core/products/product.service';
import { StorageService } from '../core/storage/storage.service';
import { monitoredProduct } from '../plans/parts/monitored-product';
import { Phone } from '../platform/phone';

/** Attributes that monitoring keeps of an event on the club's pages. */
export function clubAttributes() {
  const { selectedProduct } = inject(ProductService);
  const { selectedCustomer } = inject(CustomerService);
  const storage = inject(StorageService);
  const phone = inject(Phone);
  return (label: string, componentName: string, element: ComponentType | 'view') => {
    const product = selectedProduct.current;
    return {
      [Keys.componentName]: componentName,
      'os.name': phone.isAndroid ? 'Android' : 'Ios',
      'qdl.zc.documento': selectedCustomer.current?.documentNumber,
      'qdl.zc.linea_movil': product?.productName,
      'qdl.zc.label': label,
      'qdl.zc.numero_cliente': product?.identifier,
      'qdl.zc.tipo_producto': monitoredProduct(product, storage),
      [Keys.componentType]: element,
      [Keys.componentSubType]: 'ENTRYPONT', // the reports have this spelling
      [Keys.actionType]: 'NAVIGATE' satisfies ActionType,
      [Keys.actionExternal]: false,
    };
  };
}
