import { inject, Injectable } from '@angular/core';
import { SelectedProduct } from '../../core/products/product-records';
import { isSameProduct, ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';

const PLANS = 'idBillingOfferPlanMultidestination';
const ORDERED = 'orderedAddOns';
/** Milliseconds after which the stored products show an order: it can take two days, and they can be a day old. */
const SHOWS_AFTER = 72 * 3_600_000;

type Ordered = Pick<SelectedProduct, 'productID' | 'identifier'> & { id: string; at: number };

/** Knows which add-ons the selected product has, so that nobody buys one twice. */
@Injectable({ providedIn: 'root' })
export class HeldAddOnsService {
  private readonly storage = inject(StorageService);
  private readonly product = inject(ProductService).selectedProduct;

  /** Ids of the product's call plans, and of the add-ons that were ordered for it in the last three days. */
  get ids(): string[] {
    const product = this.product.current;
    const plans = product?.additionalData?.find(({ key }) => key === PLANS)?.value;
    const ordered = this.ordered.filter((one) => isSameProduct(one, product));
    return [...(plans ? plans.split('-') : []), ...ordered.map(({ id }) => id)];
  }

  noteOrdered({ productID, identifier }: SelectedProduct, id: string): void {
    const one = { productID, identifier, id, at: Date.now() };
    this.storage.setJsonData(ORDERED, [...this.ordered, one]);
  }

  private get ordered(): Ordered[] {
    const all = this.storage.getJsonData<Ordered[]>(ORDERED, 'list') ?? [];
    return all.filter(({ at }) => Date.now() < at + SHOWS_AFTER);
  }
}
