import { inject, Injectable } from '@angular/core';
import { distinctUntilChanged, skip } from 'rxjs';
import { ProductService } from '../../core/products/product.service';
import { purchaseLine } from '../../core/products/purchase-line';
import { PackageOrder } from '../../orders/external.service';
import { PickedPackage } from './package-records';

/**
 * Data that the pages of a purchase pass to each other. It belongs to the selected product: when another one is picked,
 * the purchase begins again.
 */
@Injectable({ providedIn: 'root' })
export class PackageFlowService {
  private readonly productService = inject(ProductService);

  /** Line of the bundle from whose page the customer came. */
  private lineInView?: string;
  /** Package that was chosen in the catalogue of its line. */
  picked: PickedPackage | null = null;
  bought: { item: PickedPackage; order: Partial<PackageOrder> } | null = null;

  constructor() {
    this.productService.picked$.pipe(distinctUntilChanged(), skip(1)).subscribe(() => this.begin());
  }

  begin(lineInView?: string): void {
    this.lineInView = lineInView;
    this.picked = null;
    this.bought = null;
  }

  /** Line whose packages the catalogue shows. */
  get line(): string {
    const product = this.productService.selectedProduct.current;
    return product ? purchaseLine(product, this.lineInView) : '';
  }
}
