import { Component, computed, inject, input, output, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { HeaderScrollService } from '../../core/products/header-scroll.service';
import { selectedProductSubTitle, selectedProductTitle } from '../../core/products/product-labels';
import { ContractedProduct } from '../../core/products/product-records';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import { productIcon } from './product-icon';

/** Shows the product that the customer works on, and lets another one be picked. */
@Component({
  selector: 'app-select',
  template: `
    @if (type() === 5 || type() === 8) {
      <button
        class="mz-card mz-row"
        [attr.aria-haspopup]="type() === 8 ? 'dialog' : null"
        [attr.aria-expanded]="type() === 8 ? itemShow() : null"
        (click)="onShowSelectList()"
      >
        @if (icon(); as icon) {
          <img [src]="icon" width="32" height="32" alt="" />
        }
        <span>
          <b>{{ title() }}</b>
          <small>{{ subTitle() }}</small>
        </span>
        @if (type() === 8 || isSelectDropdownable) {
          <img
            class="mz-icon arrow"
            src="assets/icon/svg/home/fecha-down-home-select.svg"
            alt=""
            [style.rotate]="itemShow() ? '180deg' : null"
          />
        }
      </button>
    }
  `,
  styles: `
    .mz-card.mz-row {
      min-height: 64px;
      padding-block: 8px;
      color: var(--mz-text);
    }

    .arrow {
      transition: rotate var(--mz-quick);
    }
  `,
})
export class ProductSelectComponent {
  /** 8: the row in the home's header. 5: the same among bills, whose page shows the list. */
  readonly type = input.required<number>();
  readonly showSelect = output<boolean>();

  private readonly modals = inject(ModalOpenerService);
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly headerScrollService = inject(HeaderScrollService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);

  private readonly product = toSignal(this.productService.selectedProduct.current$);
  /** Who has signed in with one line's code sees that line alone. */
  protected readonly isSelectDropdownable = this.storage.getData('isLoginOTP') !== 'true';
  protected readonly itemShow = signal(false);
  protected readonly icon = computed(() => productIcon(this.product()?.productID));
  protected readonly title = computed(() => selectedProductTitle(this.product()));
  protected readonly subTitle = computed(() => {
    if (this.type() === 5)
      return isBundleProduct(this.product()) ? '' : (this.product()?.productName ?? '');
    const isSuspended = this.product()?.status === 'suspended';
    return (
      selectedProductSubTitle(this.product()) + (isSuspended ? ' (Suspendida o en baja) ' : '')
    );
  });

  protected async onShowSelectList(): Promise<void> {
    this.firebaseAnalytics.setFirebaseNewDimensions('desplegable_click', this.product());
    if (this.type() === 5) {
      if (this.isSelectDropdownable) this.showSelect.emit(true);
      return;
    }
    const { ActionSelectComponent } = await import('./action-select.component');
    const count = this.productService.contractedProducts.current?.length ?? 0;
    this.itemShow.set(true);
    const modal = await this.modals.open(
      'Tus productos',
      ActionSelectComponent,
      { selectedProduct: this.product() },
      { cssClass: ['mz-sheet', sizeClass(count)] },
    );
    const { data } = await modal.onWillDismiss<{ producto: ContractedProduct }>();
    this.itemShow.set(false);
    if (!data) return;
    this.storage.removeData('productWillChangeFromQPR');
    this.headerScrollService.setCurrentProduct(data.producto, true);
  }
}

function sizeClass(products: number): string {
  const size = ['xs', 'xs', 'md', 'lg', 'xl', 'xl'][products] ?? '2xl';
  return `action-sheet-home-${size}`;
}
