import { Component, inject, input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { selectedProductSubTitle, selectedProductTitle } from '../../core/products/product-labels';
import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { productIcon } from './product-icon';

/** A sheet with all products of the customer. It hands back the one that was tapped. */
@Component({
  selector: 'app-action-select',
  template: `
    <div class="mz-sheet-body">
      <ul class="mz-list">
        @for (product of products; track product.identifier) {
          <li>
            <button
              class="mz-row"
              [attr.aria-current]="isSelected(product) || null"
              (click)="choose(product)"
            >
              <img [src]="icon(product.productID)" width="32" height="32" alt="" />
              <span>
                <b>{{ title(product) }}</b>
                <small>
                  {{ subTitle(product) }}
                  @if (product.status === 'suspended') {
                    (Suspendida o en baja)
                  }
                </small>
              </span>
              <i class="mark"></i>
            </button>
          </li>
        }
      </ul>
    </div>
  `,
  styles: `
    .mz-sheet-body {
      max-height: 60vh;
      overflow-y: auto;
    }

    .mark {
      width: 24px;
      height: 24px;
      box-sizing: border-box;
      border: 2px solid var(--mz-edge);
      border-radius: 50%;
    }

    [aria-current] .mark {
      border: 8px solid var(--mz-action);
    }
  `,
})
export class ActionSelectComponent {
  readonly selectedProduct = input<SelectedProduct | null>();

  private readonly modals = inject(ModalController);
  protected readonly products = inject(ProductService).contractedProducts.current ?? [];
  protected readonly icon = productIcon;
  protected readonly title = selectedProductTitle;
  protected readonly subTitle = selectedProductSubTitle;

  protected isSelected({ identifier }: ContractedProduct): boolean {
    return identifier === this.selectedProduct()?.identifier;
  }

  protected choose(producto: ContractedProduct): void {
    void this.modals.dismiss({ producto });
  }
}
