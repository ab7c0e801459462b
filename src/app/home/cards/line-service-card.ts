import { Directive } from '@angular/core';
import { SelectedJxLine, SelectedProduct } from '../../core/products/product-records';
import { HomeServiceCard } from './home-service-card';

/** A service card for mobile lines: on the page of a bundle's line it serves that one. */
@Directive()
export abstract class LineServiceCard extends HomeServiceCard {
  protected override get selectedProduct(): SelectedProduct | SelectedJxLine {
    return this.type === 'mobile'
      ? this.productService.selectedJxProduct.current!
      : super.selectedProduct;
  }
}
