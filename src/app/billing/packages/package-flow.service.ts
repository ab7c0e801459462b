import { inject, Injectable } from '@angular/core';
import { distinctUntilChanged, skip } from 'rxjs';
import { Allowance, BalancesReply, BalancesService } from '../../core/products/balances.service';
import { ProductService } from '../../core/products/product.service';
import { purchaseLine } from '../../core/products/purchase-line';
import { PackageOrder } from '../../orders/external.service';
import { balancesLine, PickedPackage } from './package-records';

/**
 * Data that the pages of a purchase pass to each other. It belongs to the selected product: when another one is picked,
 * the purchase begins again.
 */
@Injectable({ providedIn: 'root' })
export class PackageFlowService {
  private readonly productService = inject(ProductService);
  private readonly balancesService = inject(BalancesService);

  /** Line of the bundle from whose page the customer came. */
  private lineInView?: string;
  /** Package that was chosen in the catalogue of its line. */
  picked: PickedPackage | null = null;
  bought: { item: PickedPackage; order: Partial<PackageOrder> } | null = null;
  /** Balances that the customer had seen when the purchase began. */
  private balancesSeen: BalancesReply<Allowance> | null = null;

  constructor() {
    this.productService.picked$.pipe(distinctUntilChanged(), skip(1)).subscribe(() => this.begin());
  }

  begin(lineInView?: string): void {
    this.lineInView = lineInView;
    this.picked = null;
    this.bought = null;
    const product = this.productService.selectedProduct.current;
    this.balancesSeen = product && this.balancesService.seen(balancesLine(product, this.line));
  }

  /** Returns these balances once: for a second purchase they are too old. */
  takeBalancesSeen(): BalancesReply<Allowance> | null {
    const seen = this.balancesSeen;
    this.balancesSeen = null;
    return seen;
  }

  /** Line whose packages the catalogue shows. */
  get line(): string {
    const product = this.productService.selectedProduct.current;
    return product ? purchaseLine(product, this.lineInView) : '';
  }
}
