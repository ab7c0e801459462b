import { inject, Injectable } from '@angular/core';
import { ProductService, productKey } from '../../core/products/product.service';
import { SessionEvents } from '../../core/session/session-events';
import { StorageService } from '../../core/storage/storage.service';
import { StoredValue } from '../../core/storage/stored-value';
import { PreSaleResults } from './pre-sale-results';

/** The results, and in `of` the key of the product that they belong to. */
type Kept = PreSaleResults & { of?: string };

/**
 * Results of the last pre-sale run. They belong to one product: `current` is null while another one is selected. An
 * order keeps the record with which it began, even when the customer selects another product meanwhile. `add()` changes
 * the record itself, so the order also sees later results.
 */
@Injectable({ providedIn: 'root' })
export class PreSaleRecordService {
  private readonly productService = inject(ProductService);
  private readonly record = new StoredValue<Kept>(inject(StorageService), 'responseServicesMSI');

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.record.reset());
  }

  get current(): PreSaleResults | null {
    const kept = this.record.current;
    if (kept?.of !== this.selected()) return null;
    // after a restart of the app the stored copy becomes the record
    if (!this.record.value) this.record.next(kept);
    return kept;
  }

  /** The current results. Fails when there are none: nothing can be ordered without them. */
  needed(): PreSaleResults {
    const { current } = this;
    if (!current) throw new Error('No sale has begun for this product.');
    return current;
  }

  replace(results: PreSaleResults): PreSaleResults {
    const kept: Kept = { ...results, of: this.selected() };
    this.record.store(kept);
    return kept;
  }

  /** Record of the selected product, or a new one. */
  currentOrNew(): PreSaleResults {
    return this.current ?? this.replace({});
  }

  add(more: PreSaleResults, record = this.currentOrNew()): PreSaleResults {
    Object.assign(record, more);
    if (record === this.record.value) this.record.store(record);
    return record;
  }

  /** True while these are the last results, and no order has used them up. */
  isLast(results: PreSaleResults | null | undefined): boolean {
    return !!results && results === this.current;
  }

  /** A sale id is used once: the next order begins with a new sale. */
  useUp(record: PreSaleResults): void {
    if (record === this.record.value) this.record.remove();
  }

  private selected(): string | undefined {
    const product = this.productService.selectedProduct.current;
    return product ? productKey(product) : undefined;
  }
}
