import { Component, computed, inject, Injector, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { HeaderScrollService } from '../../core/products/header-scroll.service';
import { selectedProductSubTitle, selectedProductTitle } from '../../core/products/product-labels';
import { ContractedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import { productIcon } from './product-icon';

/** Shows the product that the customer works on, and lets another one be picked. */
@Component({
  selector: 'app-select',
  template: `
    @if (type() === 8) {
      <button
        class="mz-card mz-row"
        aria-haspopup="dialog"
        [attr.aria-expanded]="itemShow()"
        (click)="onShowSelectList()"
      >
        @if (icon(); as icon) {
          <img class="mz-icon" [src]="icon" alt="" />
        }
        <span>
          <b>{{ title() }}</b>
          <small>{{ subTitle() }}</small>
        </span>
        <img
          class="mz-icon arrow"
          src="assets/icon/svg/home/fecha-down-home-select.svg"
          alt=""
          [style.rotate]="itemShow() ? '180deg' : null"
        />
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
  /** 8: the row in the home's header. */
  readonly type = input.required<number>();

  private readonly injector = inject(Injector);
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly headerScrollService = inject(HeaderScrollService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);

  private readonly product = toSignal(this.productService.selectedProduct.current$);
  protected readonly itemShow = signal(false);
  protected readonly icon = computed(() => productIcon(this.product()?.productID));
  protected readonly title = computed(() => selectedProductTitle(this.product()));
  protected readonly subTitle = computed(() => {
    const isSuspended = this.product()?.status === 'suspended';
    return (
      selectedProductSubTitle(this.product()) + (isSuspended ? ' (Suspendida o en baja) ' : '')
    );
  });

  protected async onShowSelectList(): Promise<void> {
    this.firebaseAnalytics.setFirebaseNewDimensions('desplegable_click', this.product());
    const [{ ModalController }, { ActionSelectComponent }] = await Promise.all([
      import('@ionic/angular/modal-controller'),
      import('./action-select.component'),
    ]);
    const modal = await this.injector.get(ModalController).create({
      component: ActionSelectComponent,
      cssClass: [
        'mz-sheet',
        sizeClass(this.productService.contractedProducts.current?.length ?? 0),
      ],
      componentProps: { selectedProduct: this.product() },
    });
    this.itemShow.set(true);
    await modal.present();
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
