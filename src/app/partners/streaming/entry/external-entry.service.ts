import { inject, Injectable } from '@angular/core';
import { map, Observable, of, switchMap } from 'rxjs';
import { awaitNoLine } from '../../../core/companion/awaited-line';
import { CustomerService } from '../../../core/customer/customer.service';
import { HeaderScrollService } from '../../../core/products/header-scroll.service';
import { ProductService } from '../../../core/products/product.service';
import { StorageService } from '../../../core/storage/storage.service';
import { RetrieveSalesService } from '../../../orders/sales-search/retrieve-sales.service';
import { AccountCheckService, HeldAccount } from '../account/account-check.service';
import { StreamingOffersService } from '../offers/streaming-offers.service';
import { saleOfLink } from '../sale-in-flight';
import { isOneSession, SERVICE_NAME, STREAMING_NAMES, StreamingOffer } from '../streaming-offer';
import { EntryDecisionService } from './entry-decision.service';
import { StreamingDeepLinkParams } from './link-params';

/** Reason why the line cannot buy an offer now: "suspended", or one from `StreamingOffersService.check()`. */
export interface Refusal {
  reason: string;
}

/** Finds the offer that a link from outside leads to, for the customer and the line that it was made for. */
@Injectable({ providedIn: 'root' })
export class ExternalEntryService {
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly headerScroll = inject(HeaderScrollService);
  private readonly storage = inject(StorageService);
  private readonly accounts = inject(AccountCheckService);
  private readonly sales = inject(RetrieveSalesService);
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
  find(link: StreamingDeepLinkParams): Observable<StreamingOffer | Refusal | null> {
    return this.accounts.held().pipe(
      switchMap((account) => {
        const decide = (isBought: boolean) =>
          this.decision.decide(this.offerOf(link, isBought), account, isBought);
        const offer = decide(link.type === '1');
        if (!offer.isFromMotor) return of(offer);
        return this.offers.recentSales().pipe(
          switchMap((sales) => {
            const sale = saleOfLink(sales, link.salesId);
            if (!sale) return this.sell(link, account);
            const bought = decide(true);
            this.sales.setSale(sale);
            return of(bought);
          }),
        );
      }),
    );
  }

  private get product() {
    return this.productService.selectedProduct.current!;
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

  /**
   * Offer of the link. An advertisement leads a line with a single session to that session. Only a link for the buyer
   * tells a price that he pays.
   */
  private offerOf(link: StreamingDeepLinkParams, isBought: boolean): StreamingOffer {
    const { hasZunfo, svaExternals } = this.product;
    const { one } = STREAMING_NAMES;
    if (!isBought && hasZunfo && svaExternals.some(({ nameofSVA }) => nameofSVA === one))
      return { boName: one, productName: SERVICE_NAME, isBenefits: true };
    const { svaName: boName, productName } = link;
    const price = Number(link.price) || 0;
    return {
      boName,
      productName,
      productPriceWithTax: isBought ? price : undefined,
      isBenefits: isOneSession({ boName }) && price <= 0,
    };
  }

  /** Looks for the link's offer, unless the store would sell nothing to this line either. */
  private sell(
    link: StreamingDeepLinkParams,
    account: HeldAccount | null,
  ): Observable<StreamingOffer | Refusal | null> {
    if (this.product.isSuspend) return of({ reason: 'suspended' });
    return this.offers
      .check()
      .pipe(switchMap((reason) => (reason ? of({ reason }) : this.search(link, account))));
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
