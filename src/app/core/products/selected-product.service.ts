import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, skip } from 'rxjs';
import { SelectedJxLine, SelectedProduct } from './product-records';
import { isBundleProduct } from './product-types';
import { ProductService } from './product.service';

/** What a flow acts on: the selected product, or the line of the bundle that was chosen in it. */
@Injectable({ providedIn: 'root' })
export class SelectedProductService {
  private readonly productService = inject(ProductService);
  private readonly line = new BehaviorSubject<SelectedJxLine | null>(null);

  constructor() {
    // a line counts only for the bundle in which it was chosen
    this.productService.picked$
      .pipe(distinctUntilChanged(), skip(1))
      .subscribe(() => this.line.next(null));
  }

  get selectedProduct(): SelectedProduct | null {
    return this.productService.selectedProduct.current;
  }

  get selectedJxProduct(): SelectedJxLine | null {
    return this.line.value;
  }

  get currentProduct(): SelectedProduct | SelectedJxLine | null {
    const product = this.selectedProduct;
    return isBundleProduct(product) ? this.selectedJxProduct : product;
  }

  setSelectedJxProduct(line: SelectedJxLine): void {
    this.line.next(line);
  }
}
