import { Component, computed, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { selectedProductTitle } from '../../core/products/product-labels';
import { ContractedProduct } from '../../core/products/product-records';
import { isBundleProduct, isSuspended } from '../../core/products/product-types';
import { isSameProduct, ProductService } from '../../core/products/product.service';
import { productIcon } from '../../shared/select/product-icon';

/** Lists the customer's other products, whose bills can be shown instead. The page shows and hides this list. */
@Component({
  selector: 'app-select-list',
  template: `
    <ul class="mz-card mz-list">
      @for (product of products(); track product) {
        <li>
          <button class="mz-row" (click)="choose(product)">
            <img [src]="icon(product.productID)" width="32" height="32" alt="" />
            <span>
              <b>{{ title(product) }}</b>
              @if (!isBundle(product)) {
                <small>{{ product.productName }}</small>
              }
              @if (isSuspended(product)) {
                <small> Línea suspendida o en baja</small>
              }
            </span>
          </button>
        </li>
      }
    </ul>
  `,
  styles: `
    ul {
      max-height: 50vh;
      overflow-y: auto;
      box-shadow: var(--mz-float);
    }
  `,
})
export class SelectListComponent {
  /** Emits false when a product was chosen: the page then hides the list. */
  readonly showSelect = output<boolean>();
  readonly newCurrentProduct = output<ContractedProduct>();

  private readonly productService = inject(ProductService);
  private readonly contracted = toSignal(this.productService.contractedProducts.current$);
  private readonly selected = toSignal(this.productService.selectedProduct.current$);
  protected readonly products = computed(() =>
    (this.contracted() ?? []).filter((product) => !isSameProduct(product, this.selected())),
  );
  protected readonly icon = productIcon;
  protected readonly isBundle = isBundleProduct;
  protected readonly isSuspended = isSuspended;

  protected choose(product: ContractedProduct): void {
    this.showSelect.emit(false);
    this.newCurrentProduct.emit(product);
  }

  /** Name of a product in this list: for a bundle its own name, for a landline always with the area code. */
  protected title(product: ContractedProduct): string {
    const department = product.department || 'unknown';
    return selectedProductTitle({ ...product, phonesList: [], department });
  }
}
