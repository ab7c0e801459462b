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
import { entryOffer, offerOnSale } from './entry-decision';

/** Decides with which offer the flow begins, by all that is known of the selected line. */
@Injectable({ providedIn: 'root' })
export class EntryDecisionService {
  private readonly productService = inject(ProductService);
  private readonly sales = inject(RetrieveSalesService);
  private readonly lastSale = inject(LastSaleService);

  /** Offer with which the flow goes on after a tap on `picked`. Also publishes the sale that is under way. */
  decide(picked: StreamingOffer, account: HeldAccount | null): StreamingOffer {
    const sales = picked.found?.sales ?? [];
    const lineSales = sales
      .filter((sale) => isSaleFor(this.product, sale))
      .map((sale) => ({ sale, offer: this.soldWith(sale, picked) }));
    // a paid offer tells more than the free session beside it
    const known = lineSales.find(({ offer }) => !isFreeSession(offer)) ?? lineSales.at(0);
    this.sales.setSale(known?.sale ?? sales.at(0));
    return this.entryOffer(picked, account, known?.offer);
  }

  /**
   * Offer with which the flow goes on for the buyer of `named`, as a link calls the offer. Also publishes its sale, if
   * that is known.
   */
  decideForBuyer(
    named: StreamingOffer,
    account: HeldAccount | null,
    sale?: RetrievedSale,
  ): StreamingOffer {
    this.sales.setSale(sale);
    const { lastSold } = this;
    // a link does not know the discount with which this phone has sold its offer
    const isSoldHere =
      lastSold?.boName === named.boName && lastSold?.productName === named.productName;
    return this.entryOffer(named, account, isSoldHere ? lastSold : named);
  }

  private get product() {
    return this.productService.selectedProduct.current!;
  }

  private get lastSold() {
    return this.lastSale.lastOf(this.product);
  }

  private entryOffer(
    picked: StreamingOffer,
    account: HeldAccount | null,
    ordered: StreamingOffer | null = null,
  ): StreamingOffer {
    const { product, lastSold } = this;
    return entryOffer(picked, { product, account, ordered, lastSold });
  }

  /** Offer of a sale: the one that this phone has sold or that the sale names. Otherwise only its service is known. */
  private soldWith(
    { id, source, productOffering }: RetrievedSale,
    picked: StreamingOffer,
  ): StreamingOffer {
    const name = productOffering?.productOfferingPrice?.[0]?.name?.trim();
    const named = picked.found?.offers.find(
      ({ productName, offering }) => !!name && [productName, offering?.name].includes(name),
    );
    const isByAdviser = source === 'FRONT END' && picked.isBenefits; // advisers sell nothing free
    const service = isByAdviser ? STREAMING_NAMES.two : (picked.boName ?? '');
    return this.lastSale.soldWith(id) ?? named ?? offerOnSale(service, picked);
  }
}
