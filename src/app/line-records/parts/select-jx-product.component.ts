import { Component, computed, inject, input, output, signal } from '@angular/core';
import { ContractedProduct, SelectedProduct } from '../../core/products/product-records';
import { SelectedProductService } from '../../core/products/selected-product.service';
import { ProductIdentifierPipe } from '../../shared/pipes/product-identifier.pipe';
import { partIcon } from '../../shared/select/product-icon';

type Part = ContractedProduct | SelectedProduct;

/** Asks which part of the bundle is meant: the home service, or one of the mobile lines. */
@Component({
  selector: 'app-select-jx-product',
  imports: [ProductIdentifierPipe],
  template: `
    @for (part of parts(); track part) {
      <button class="mz-row" [attr.aria-pressed]="part === chosen()" (click)="selectProduct(part)">
        <img [src]="icon(part.productID)" width="40" height="40" [alt]="part.productName" />
        <span>
          <b>{{ part | productIdentifier }}</b>
          <small>{{ part === bundle ? 'Hogar' : 'Movil' }}</small>
        </span>
        <i class="mz-mark"></i>
      </button>
    }
  `,
  styles: `
    /* keeps the mark beside its number, also with large text */
    .mz-row {
      column-gap: 10px;
    }
  `,
  host: { class: 'mz-card mz-list' },
})
export class SelectJxProductComponent {
  /** Leaves out the home service. */
  readonly linesOnly = input(false);
  readonly productSelected = output<Part>();

  protected readonly bundle = inject(SelectedProductService).selectedProduct;
  protected readonly parts = computed((): Part[] => {
    const { bundle } = this;
    return bundle ? [...(this.linesOnly() ? [] : [bundle]), ...(bundle.phonesList ?? [])] : [];
  });
  protected readonly chosen = signal<Part | null>(null);
  protected readonly icon = partIcon;

  protected selectProduct(part: Part): void {
    this.chosen.set(part);
    this.productSelected.emit(part);
  }
}
