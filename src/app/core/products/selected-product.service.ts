import { inject, Injectable } from '@angular/core';
import { distinctUntilChanged, skip } from 'rxjs';
import { SelectedJxLine, SelectedProduct } from './product-records';
import { isBundleProduct } from './product-types';
import { ProductService } from './product.service';

/** Gives the product that a flow works on: the selected one, or the part that was chosen in a bundle. */
@Injectable({ providedIn: 'root' })
export class SelectedProductService {
  private readonly productService = inject(ProductService);
  /** The bundle's home service, or one of its lines. */
  private chosenPart: SelectedJxLine | null = null;

  constructor() {
    // a part counts only for the bundle in which it was chosen
    this.productService.picked$
      .pipe(distinctUntilChanged(), skip(1))
      .subscribe(() => (this.chosenPart = null));
  }

  get selectedProduct(): SelectedProduct | null {
    return this.productService.selectedProduct.current;
  }

  /** Null when the selected product is a bundle in which no part was chosen. */
  get currentProduct(): SelectedProduct | SelectedJxLine | null {
    const product = this.selectedProduct;
    return isBundleProduct(product) ? this.chosenPart : product;
  }

  choosePart(part: SelectedJxLine): void {
    this.chosenPart = part;
  }
}
