import { inject, Injectable } from '@angular/core';
import {
  ActionType,
  ComponentType,
  ObservabilityAttributeKeys as Keys,
} from '../core/analytics/observability-attributes';
import { ObservabilityService } from '../core/analytics/observability.service';
import { CustomerService } from '../core/customer/customer.service';
import { SelectedProduct } from '../core/products/product-records';
import { ProductTypes } from '../core/products/product-types';
import { getBalanceInternetSpeed } from '../core/products/products-cache';
import { ProductService } from '../core/products/product.service';
import { StorageService } from '../core/storage/storage.service';
import { Phone } from '../platform/phone';
import { HomeProductDescriptions } from '../plans/parts/plan-descriptions';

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
      'qdl.zc.tipo_producto': product ? this.getProductType(product).trim() : '',
      [Keys.componentType]: element,
      [Keys.componentSubType]: 'ENTRYPONT', // spelt so in the reports
      [Keys.actionType]: 'NAVIGATE' satisfies ActionType,
      [Keys.actionExternal]: false,
      ...extras,
    });
  }

  private getProductType(product: SelectedProduct): string {
    const { productID, productName, internetSpeed, values } = product;
    if (productID === ProductTypes.POSTPAGO)
      return `${values?.name ?? ''} ${getBalanceInternetSpeed(this.storage)}GB`;
    const row = HomeProductDescriptions.find(({ productId }) => productId === productID);
    return `${row?.description ?? productName} ${internetSpeed ? `${internetSpeed} Mbps` : ''}`;
  }
}
