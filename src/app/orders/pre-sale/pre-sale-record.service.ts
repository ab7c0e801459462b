import { inject, Injectable } from '@angular/core';
import { ProductService, productKey } from '../../core/products/product.service';
import { SessionEvents } from '../../core/session/session-events';
import { StorageService } from '../../core/storage/storage.service';
import { StoredValue } from '../../core/storage/stored-value';
import { PreSaleResults } from './pre-sale-results';

/** The product that the results are about, as `ProductService.picked$` tells it. */
type Kept = PreSaleResults & { of?: string };

/**
 * What the last sale has found out. It belongs to one product: while another is selected there is none.
 * Whoever holds the record itself sees what is added. An order keeps the one that it has begun with, whatever
 * is looked at meanwhile.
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
    // after a new start the copy becomes the record
    if (!this.record.value) this.record.next(kept);
    return kept;
  }

  /** Fails where there is none: nothing can be ordered without it. */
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

  /** The last record, or a new one. */
  begun(): PreSaleResults {
    return this.current ?? this.replace({});
  }

  add(more: PreSaleResults, record = this.begun()): PreSaleResults {
    Object.assign(record, more);
    if (record === this.record.value) this.record.store(record);
    return record;
  }

  /** Whether these are still the last results, and nothing was ordered with them. */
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
