import { inject, Injectable } from '@angular/core';
import { SelectedProduct } from '../../core/products/product-records';
import { productKey } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import { discountMonths, withoutDiscount } from './offer-texts';
import { SERVICE_NAME, STREAMING_NAMES, StreamingOffer } from './streaming-offer';

const KEY = 'salesZTVapp';

/** Number of sales to keep: the free session, a paid offer, and those of other lines. */
const KEPT = 6;

/** Streaming sale that was made on this phone. */
export interface ZunfoLastSale {
  salesId: string;
  /** Time of the sale in milliseconds; missing in older records. */
  at?: number;
  /** True for the free session that comes with the plan. */
  isBenefits: boolean;
  /** Offer that was sold. */
  offer?: StreamingOffer;
  /** Line for which it was sold. */
  line?: string;
  /** Earlier sales, the latest one first. */
  earlier?: ZunfoLastSale[];
}

/**
 * Remembers the streaming sales of this phone: the inventory never names the offer that a line has bought, and a sale
 * under way does not always.
 */
@Injectable({ providedIn: 'root' })
export class LastSaleService {
  private readonly storage = inject(StorageService);

  keep(sale: Required<Pick<ZunfoLastSale, 'salesId' | 'isBenefits' | 'offer'>>): void {
    const { line } = sale.offer;
    const offer = { ...sale.offer, line: undefined, found: undefined };
    const earlier = this.sales.slice(0, KEPT - 1).map((past) => ({ ...past, earlier: undefined }));
    this.storage.setJsonData(KEY, {
      ...sale,
      at: Date.now(),
      offer,
      line: line && productKey(line),
      earlier,
    });
  }

  soldWith(salesId: string): StreamingOffer | null {
    return offerOf(this.sales.find((sale) => sale.salesId === salesId));
  }

  lastOf(line: SelectedProduct): StreamingOffer | null {
    return offerOf(this.sales.find((sale) => sale.line === productKey(line)));
  }

  private get sales(): ZunfoLastSale[] {
    const last = this.storage.getJsonData<ZunfoLastSale>(KEY, 'record');
    return last ? [last, ...(last.earlier ?? [])] : [];
  }
}

/**
 * Offer of a sale, with its discount until the months of the discount are over. Older records hold no offer: of these only
 * the service is known.
 */
function offerOf(sale?: ZunfoLastSale): StreamingOffer | null {
  if (!sale) return null;
  const boName = STREAMING_NAMES[sale.isBenefits ? 'one' : 'two'];
  const { isBenefits, offer = { boName, productName: SERVICE_NAME } } = sale;
  const end = new Date(sale.at ?? 0);
  end.setMonth(end.getMonth() + discountMonths(offer));
  const sold = end.getTime() > Date.now() ? offer : withoutDiscount(offer);
  return { isBenefits, ...sold, salesId: undefined };
}
