import { Component, inject, input } from '@angular/core';
import { ProductService } from '../../core/products/product.service';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { productIcon } from '../../shared/select/product-icon';

/** Shows the name and the price of a purchase, and the service that it is for. */
@Component({
  selector: 'app-purchase-card',
  imports: [SolesPipe],
  template: `
    <div class="mz-row">
      @if (icon) {
        <img class="mz-icon" data-size="tile" [src]="icon" alt="" />
      }
      <span>
        <b>{{ line() }}</b>
        <small>{{ caption() }}</small>
      </span>
    </div>
    <div class="mz-row">
      <h2>{{ name() }}</h2>
      <span class="price">
        <span class="mz-amount">{{ price() | soles }}</span>
        <small>{{ period() }}</small>
      </span>
    </div>
  `,
  styles: `
    h2 {
      flex: 1;
      font: var(--mz-strong);
    }

    .mz-row .price {
      display: grid;
      justify-items: end;
      flex: none;
      margin-inline-start: auto;
    }
  `,
  host: { class: 'mz-card mz-list' },
})
export class PurchaseCardComponent {
  readonly line = input('');
  readonly caption = input('');
  readonly name = input<string | undefined>('');
  readonly price = input<string | number>();
  readonly period = input<string | undefined>('al mes');

  protected readonly icon = productIcon(inject(ProductService).selectedProduct.current?.productID);
}
