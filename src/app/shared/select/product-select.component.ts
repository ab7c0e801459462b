import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  computed,
  ElementRef,
  inject,
  input,
  OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { awaitNoLine } from '../../core/companion/awaited-line';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { HeaderScrollService } from '../../core/products/header-scroll.service';
import {
  inThrees,
  selectedProductSubTitle,
  selectedProductTitle,
} from '../../core/products/product-labels';
import { ContractedProduct } from '../../core/products/product-records';
import { isBundleProduct, isSuspended } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { isSignedInByNumber } from '../../core/session/by-number';
import { StorageService } from '../../core/storage/storage.service';
import { productIcon } from './product-icon';
import { SelectPanelComponent, SelectPanelOption } from './select-panel.component';

/**
 * Shows the selected product and lets the customer pick another one, or does the same with options of the page.
 * `type` says which:
 *   8     the row in the home's header, with a sheet of all products
 *   5     the same among bills, whose page shows the list
 *   6     the chosen line of the bundle, which cannot be changed here
 *   3, 7  options that unfold below the row
 *   4     a label above a list that the page shows
 */
@Component({
  selector: 'app-select',
  imports: [NgTemplateOutlet, SelectPanelComponent],
  template: `
    <ng-template #row>
      @if (icon(); as icon) {
        <img [src]="icon" width="32" height="32" alt="" />
      }
      <span #words>
        <b [class.number]="isNumber()">{{ title() }}</b>
        <small>{{ subTitle() }}</small>
      </span>
      @if (hasArrow()) {
        <img
          class="mz-icon arrow"
          src="assets/icon/svg/home/fecha-down-home-select.svg"
          alt=""
          [style.rotate]="isOpen() ? '180deg' : null"
        />
      }
    </ng-template>
    @if (type() === 6) {
      <div class="mz-card mz-row"><ng-container [ngTemplateOutlet]="row" /></div>
    } @else if (type() >= 3) {
      <button
        type="button"
        class="mz-card mz-row"
        [attr.aria-haspopup]="type() === 8 ? 'dialog' : null"
        [attr.aria-expanded]="hasArrow() ? isOpen() : null"
        (click)="hasPanel() ? openPanel() : onShowSelectList()"
      >
        <ng-container [ngTemplateOutlet]="row" />
      </button>
    }
    @if (hasPanel()) {
      <app-select-panel
        [(selectShow)]="itemShow"
        [selectPanel]="selectList()"
        [top]="bottom()"
        (selectShowChange)="field().focus()"
        (getNameOp)="setSelectName.emit($event)"
        (newSelectOp)="optionChange.emit($event)"
      />
    }
  `,
  styles: `
    .mz-card.mz-row {
      min-height: 64px;
      padding-block: 8px;
      color: var(--mz-text);
    }

    span {
      flex: 1; /* fills the row, also without an icon */
    }

    .number {
      white-space: nowrap;
    }

    .arrow {
      transition: rotate var(--mz-quick);
    }

    /* beside a number in large letters, the home's small header has no room for the icon */
    @container page (max-width: calc(5.5rem + 224px)) {
      img:not(.arrow) {
        display: none;
      }
    }

    /* with large letters a number takes the whole line */
    @container page (max-width: 14rem) {
      .arrow {
        align-self: end;
      }
    }
  `,
})
export class ProductSelectComponent implements OnInit {
  readonly type = input.required<number>();
  /** The text of type 4. */
  readonly selectLabel = input('');
  /** The options of types 3 and 7, and the text of the one that is chosen. */
  readonly selectList = input<SelectPanelOption[]>([]);
  readonly optionName = input('');
  /** True while the page shows its list, for types 4 and 5. */
  readonly isListShown = input(false);
  /** Asks the page to show its list; for type 4 the second event says below which height: "120px". */
  readonly showSelect = output<boolean>();
  readonly pointHeightEvent = output<string>();
  /** An option was chosen: its label, then its value. */
  readonly setSelectName = output<string>();
  readonly optionChange = output<unknown>();

  private readonly modals = inject(ModalOpenerService);
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly headerScrollService = inject(HeaderScrollService);
  private readonly analytics = inject(AnalyticsService);
  private readonly words = viewChild.required<ElementRef<Element>>('words');
  private readonly start = performance.now();

  private readonly selected = toSignal(this.productService.selectedProduct.current$);
  private readonly line = toSignal(this.productService.selectedJxProduct.current$);
  private readonly product = computed(() => (this.type() === 6 ? this.line() : this.selected()));
  protected readonly hasPanel = computed(() => this.type() === 3 || this.type() === 7);
  /** True when the row shows a product, not an option. */
  private readonly hasProduct = computed(() => !this.hasPanel() && this.type() !== 4);
  /** False after a sign-in with the code of one line: then the customer sees that line alone. */
  private readonly isSelectDropdownable = !isSignedInByNumber(this.storage);
  protected readonly hasArrow = computed(
    () => this.type() !== 6 && (this.type() !== 5 || this.isSelectDropdownable),
  );
  protected readonly itemShow = signal(false);
  protected readonly isOpen = computed(() => this.itemShow() || this.isListShown());
  protected readonly bottom = signal('0');

  protected readonly icon = computed(() => {
    if (this.hasPanel()) return 'assets/icon/cell_line_gray_icon.svg';
    return this.hasProduct() ? productIcon(this.product()?.productID) : null;
  });
  protected readonly title = computed(() => {
    if (!this.hasProduct()) return this.hasPanel() ? this.optionName() : this.selectLabel();
    const product = this.product();
    return this.type() === 6 && isBundleProduct(product)
      ? product!.identifier.replace(/^\d{9}$/, inThrees)
      : selectedProductTitle(product);
  });
  protected readonly isNumber = computed(() => /^[\d ()]+$/.test(this.title()));
  protected readonly subTitle = computed(() => {
    const product = this.product();
    if (!this.hasProduct() || !product) return '';
    if (this.type() === 5 && isBundleProduct(product)) return '';
    if (this.type() !== 8) return product.productName;
    return (
      selectedProductSubTitle(product) + (isSuspended(product) ? ' (Suspendida o en baja) ' : '')
    );
  });

  ngOnInit(): void {
    void this.analytics.report({ load: ['Dropdown', performance.now() - this.start] });
  }

  protected openPanel(): void {
    this.bottom.set(this.bottomOf(this.field()));
    this.itemShow.update((isShown) => !isShown);
  }

  protected async onShowSelectList(): Promise<void> {
    void this.analytics.report({ firebase: 'desplegable_click' });
    if (this.type() === 8) return this.modalSelect();
    if (!this.hasArrow()) return;
    this.showSelect.emit(true);
    if (this.type() === 4) this.pointHeightEvent.emit(this.bottomOf(this.words().nativeElement));
  }

  private async modalSelect(): Promise<void> {
    const { ActionSelectComponent } = await import('./action-select.component');
    const count = this.productService.contractedProducts.current?.length ?? 0;
    this.itemShow.set(true);
    const modal = await this.modals.open(
      'Tus productos',
      ActionSelectComponent,
      { selectedProduct: this.selected() },
      { cssClass: ['mz-sheet', sizeClass(count)] },
    );
    const { data } = await modal.onWillDismiss<{ producto: ContractedProduct }>();
    this.itemShow.set(false);
    if (!data) return;
    awaitNoLine(this.storage);
    this.headerScrollService.setCurrentProduct(data.producto, true);
  }

  /** Button that opens the options. The focus returns to it when they close. */
  protected field(): HTMLButtonElement {
    return this.words().nativeElement.closest('button')!;
  }

  private bottomOf(element: Element): string {
    return `${element.getBoundingClientRect().bottom}px`;
  }
}

function sizeClass(products: number): string {
  const size = ['xs', 'xs', 'md', 'lg', 'xl', 'xl'][products] ?? '2xl';
  return `action-sheet-home-${size}`;
}
