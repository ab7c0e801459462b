import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { ModalController } from '@ionic/angular/modal-controller';
import { DebtPaymentService } from '../../core/debts/debt-payment.service';
import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { isPrepaidProduct, isSuspended } from '../../core/products/product-types';
import { isSameProduct, ProductService } from '../../core/products/product.service';
import { SelectedProductSubTitlePipe } from '../pipes/selected-product-sub-title.pipe';
import { SelectedProductTitlePipe } from '../pipes/selected-product-title.pipe';
import { productIcon } from './product-icon';

/** A sheet with all products of the customer. It hands back the one that was tapped. */
@Component({
  selector: 'app-action-select',
  imports: [SelectedProductSubTitlePipe, SelectedProductTitlePipe],
  template: `
    <div class="mz-sheet-body">
      <ul class="mz-list">
        @for (product of products; track product) {
          <li>
            <button
              class="mz-row"
              [attr.aria-current]="isSelected(product) || null"
              (click)="choose(product)"
            >
              <img [src]="icon(product.productID)" width="32" height="32" alt="" />
              <span>
                <b>{{ product | selectedProductTitle }}</b>
                <small>
                  {{ product | selectedProductSubTitle }}
                  @if (isSuspended(product)) {
                    (Suspendida o en baja)
                  }
                </small>
              </span>
              <i class="mz-mark"></i>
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
  `,
})
export class ActionSelectComponent {
  readonly selectedProduct = input<SelectedProduct | null>();

  private readonly router = inject(Router);
  private readonly modals = inject(ModalController);
  private readonly productService = inject(ProductService);
  private readonly debtPayment = inject(DebtPaymentService);
  protected readonly products = this.productService.contractedProducts.current ?? [];
  protected readonly icon = productIcon;
  protected readonly isSuspended = isSuspended;

  protected isSelected(product: ContractedProduct): boolean {
    return isSameProduct(product, this.selectedProduct());
  }

  protected async choose(producto: ContractedProduct): Promise<void> {
    await this.modals.dismiss({ producto });
    if (this.router.url.includes('receipt-list')) await this.showBillsOf(producto);
  }

  /** Opens the bills again: unlike the home, their list does not follow the choice by itself. */
  private async showBillsOf(product: ContractedProduct): Promise<void> {
    // the data stored for the home belong to the former product
    if (!this.isSelected(product)) this.productService.clearInfoServices();
    this.productService.setDataSelectedProduct(product);
    if (isPrepaidProduct(product)) await this.debtPayment.topUp();
    else await this.debtPayment.payDebts();
  }
}
