import { inject, Injectable } from '@angular/core';
import { ProductService } from '../../../core/products/product.service';
import {
  RetrievedSale,
  RetrieveSalesService,
} from '../../../orders/sales-search/retrieve-sales.service';
import { HeldAccount } from '../account/account-check.service';
import { LastSaleService } from '../last-sale.service';
import { isSaleFor } from '../sale-in-flight';
import { isFreeSession, STREAMING_NAMES, StreamingOffer } from '../streaming-offer';
import { entryOffer, offerBringing } from './entry-decision';

/** Decides with which offer the flow begins, by all that is known of the selected line. */
@Injectable({ providedIn: 'root' })
export class EntryDecisionService {
  private readonly productService = inject(ProductService);
  private readonly sales = inject(RetrieveSalesService);
  private readonly lastSale = inject(LastSaleService);

  /** Offer with which the flow goes on. Also publishes the sale that is under way. */
  decide(picked: StreamingOffer, account: HeldAccount | null): StreamingOffer {
    const product = this.productService.selectedProduct.current!;
    const lastSold = this.lastSale.lastOf(product);
    const sales = picked.found?.sales ?? [];
    const lineSales = sales
      .filter((sale) => isSaleFor(product, sale))
      .map((sale) => ({ sale, offer: this.soldWith(sale, picked, lastSold) }));
    // a paid offer tells more than the free session beside it
    const known = lineSales.find(({ offer }) => !isFreeSession(offer)) ?? lineSales.at(0);
    this.sales.setSale(known?.sale ?? sales.at(0));
    return entryOffer(picked, { product, account, ordered: known?.offer ?? null, lastSold });
  }

  /** Offer of a sale: the offer that the sale names or that this phone has sold, otherwise the picked one. */
  private soldWith(
    { id, source, productOffering }: RetrievedSale,
    picked: StreamingOffer,
    lastSold: StreamingOffer | null,
  ): StreamingOffer {
    const name = productOffering?.productOfferingPrice?.[0]?.name?.trim();
    const named = picked.found?.offers.find(
      ({ productName, offering }) => !!name && [productName, offering?.name].includes(name),
    );
    if (named) return { ...named, isSold: true };
    const isByAdviser = source === 'FRONT END' && picked.isBenefits; // advisers sell nothing free
    return (
      this.lastSale.soldWith(id) ??
      (isByAdviser
        ? offerBringing(STREAMING_NAMES.two, picked, { ordered: null, lastSold })
        : picked)
    );
  }
}
