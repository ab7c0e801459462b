import { Component, computed, input } from '@angular/core';
import { DescribedProduct, ProductDescriptor } from '../../core/products/product-descriptor';
import { spaceLines } from '../../core/products/product-labels';

/** Says which product a request is about. */
@Component({
  selector: 'app-product-name',
  template: `
    <span>{{ name().label }}</span>
    <b>
      {{ name().name === 'Móvil' ? '' : name().name }}
      @if (name().identifier.prefix; as prefix) {
        <span>({{ prefix }})</span>{{ name().identifier.value }}
      } @else {
        {{ number() }}
      }
    </b>
  `,
  styles: `
    b {
      text-align: end;
    }

    b span {
      font-weight: 450;
    }
  `,
  host: { class: 'mz-card mz-row' },
})
export class ProductNameComponent {
  readonly product = input.required<DescribedProduct | null>();

  protected readonly name = computed(() => new ProductDescriptor(this.product()).getProductName());
  protected readonly number = computed(() => spaceLines(this.name().identifier.value));
}
