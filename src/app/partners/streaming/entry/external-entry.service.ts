import { inject, Injectable } from '@angular/core';
import { map, Observable, of, switchMap } from 'rxjs';
import { awaitNoLine } from '../../../core/companion/awaited-line';
import { CustomerService } from '../../../core/customer/customer.service';
import { HeaderScrollService } from '../../../core/products/header-scroll.service';
import { ProductService } from '../../../core/products/product.service';
import { StorageService } from '../../../core/storage/storage.service';
import { RetrievedSale } from '../../../orders/sales-search/retrieve-sales.service';
import { AccountCheckService, HeldAccount } from '../account/account-check.service';
import { StreamingOffersService } from '../offers/streaming-offers.service';
import { saleWith } from '../sale-in-flight';
import { isOneSession, StreamingOffer } from '../streaming-offer';
import { EntryDecisionService } from './entry-decision.service';
import { StreamingDeepLinkParams } from './link-params';

/** Finds the offer that a link from outside leads to, for the customer and the line that it was made for. */
@Injectable({ providedIn: 'root' })
export class ExternalEntryService {
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly headerScroll = inject(HeaderScrollService);
  private readonly storage = inject(StorageService);
  private readonly accounts = inject(AccountCheckService);
  private readonly decision = inject(EntryDecisionService);
  private readonly offers = inject(StreamingOffersService);

  /**
   * Selects the line of the link. False for another customer's link, and for a line that this customer does not
   * have.
   */
  takeLine({ documentNumber, publicId }: StreamingDeepLinkParams): boolean {
    const customer = this.customerService.selectedCustomer.current;
    if (!documentNumber || customer?.documentNumber !== documentNumber) return false;
    const selected = this.productService.selectedProduct.current;
    return selected?.publicId === publicId || this.changeProductHome(publicId);
  }

  /** Offer that the link names, or what the line has of it; null where nothing is on sale under that name. */
  find(link: StreamingDeepLinkParams): Observable<StreamingOffer | null> {
    return this.accounts.held().pipe(
      switchMap((account) => {
        if (link.type === '1') return of(this.bought(link, account));
        const own = this.decision.decide(named(link), account);
        if (!own.isFromMotor) return of(own);
        return this.offers.recentSales().pipe(
          switchMap((sales) => {
            const sale = saleWith(sales, link.salesId);
            return sale ? of(this.bought(link, account, sale)) : this.search(link, account);
          }),
        );
      }),
    );
  }

  private changeProductHome(publicId: string): boolean {
    const line = this.productService.contractedProducts.current?.find(
      ({ values }) => !!publicId && values?.publicId === publicId,
    );
    if (!line) return false;
    this.productService.setDataSelectedProduct(line);
    this.productService.clearInfoServices();
    this.headerScroll.setCurrentProduct(line, true); // the home below shows the cards of this line
    awaitNoLine(this.storage);
    return true;
  }

  /** Offer that the line has bought, at the price in the link. */
  private bought(link: StreamingDeepLinkParams, account: HeldAccount | null, sale?: RetrievedSale) {
    const offer = { ...named(link), productPriceWithTax: Number(link.price) || 0 };
    return this.decision.decideForBuyer(offer, account, sale);
  }

  private search(
    link: StreamingDeepLinkParams,
    account: HeldAccount | null,
  ): Observable<StreamingOffer | null> {
    return this.offers.search('streamingLink').pipe(
      map((offers) => {
        const found = offers.filter(({ boName }) => !!boName && boName === link.svaName);
        const offer =
          found.findLast(({ productName }) => productName === link.productName) ?? found.at(-1);
        return offer ? this.decision.decide(offer, account) : null;
      }),
    );
  }
}

/** Offer as the link names it. The price in an advertisement may be out of date. */
const named = ({
  svaName: boName,
  productName,
  price,
}: StreamingDeepLinkParams): StreamingOffer => ({
  boName,
  productName,
  isBenefits: isOneSession({ boName }) && !(Number(price) > 0),
});
