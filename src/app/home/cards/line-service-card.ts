import { Directive } from '@angular/core';
import { SelectedJxLine, SelectedProduct } from '../../core/products/product-records';
import { HomeServiceCard } from './home-service-card';

/** Base of the service cards for mobile lines. On the page of a bundle's line the card is about that line. */
@Directive()
export abstract class LineServiceCard extends HomeServiceCard {
  protected override get selectedProduct(): SelectedProduct | SelectedJxLine {
    return this.type === 'mobile'
      ? this.productService.selectedJxProduct.current!
      : super.selectedProduct;
  }
}
