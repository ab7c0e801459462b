import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { formatAreaCodeIdentifier } from '../../core/products/fixed-line';
import { inThrees } from '../../core/products/product-labels';
import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct, isMobileProduct, OriginSystems } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { productIcon } from '../../shared/select/product-icon';
import { BundleNames } from './bundle-names';

/** Line or service number, as the customer writes it. */
function getSelectedProductLabel(product: SelectedProduct): string {
  const { parkType, department, identifier } = product;
  if (parkType === OriginSystems.KETU && !isMobileProduct(product))
    return formatAreaCodeIdentifier(department, identifier);
  return isMobileProduct(product) ? inThrees(identifier) : identifier;
}

/** Shows which product a diagnosis is about. */
@Component({
  selector: 'app-fault-product',
  template: `
    @if (shown(); as shown) {
      <div class="mz-card mz-row">
        @if (shown.icon) {
          <img class="mz-icon" data-size="tile" [src]="shown.icon" alt="" />
        }
        <span>
          <b>{{ shown.label || shown.name }}</b>
          @if (shown.label) {
            <small>{{ shown.name }}</small>
          }
        </span>
      </div>
    }
  `,
})
export class FaultProductComponent {
  private readonly product = toSignal(inject(ProductService).selectedProduct.current$);

  protected readonly shown = computed(() => {
    const product = this.product();
    return (
      product && {
        icon: productIcon(product.productID),
        name: BundleNames[product.productID] ?? product.productName,
        label: isBundleProduct(product) ? '' : getSelectedProductLabel(product),
      }
    );
  });
}
