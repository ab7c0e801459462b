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
import {
  isOneSession,
  STREAMING_NAMES,
  STREAMING_PLATFORM,
  StreamingOffer,
} from '../streaming-offer';
import { EntryDecisionService } from './entry-decision.service';
import { StreamingDeepLinkParams } from './link-params';

const { one, two } = STREAMING_NAMES;

/** The link's data with another service, and without the price, which belongs to the link's own service. */
const withService = (link: StreamingDeepLinkParams, svaName: string): StreamingDeepLinkParams => ({
  ...link,
  svaName,
  price: '',
});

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

  /** Offer that the link names; null where nothing is on sale under that name. */
  find(link: StreamingDeepLinkParams): Observable<StreamingOffer | null> {
    this.sales.setSale(null);
    return this.accounts.held().pipe(
      switchMap((account) => {
        const own = this.ofLine(link);
        const isMore = (service: string) => service === two && link.svaName === one;
        // an account with two sessions keeps them, also when an old link names the single one
        if (account?.services.some(isMore)) return of(this.held(withService(link, two), account));
        if (account?.services.includes(link.svaName)) return of(this.held(link, account));
        if (link.type === '1') return of(this.held(isMore(own.svaName) ? own : link));
        if (this.product.hasZunfo) {
          const isRegistered = account?.services.includes(own.svaName);
          return of(this.held(own, isRegistered ? account : null));
        }
        return this.offers.recentSales().pipe(
          switchMap((sales) => {
            const sale = saleOfLink(sales, link.salesId);
            if (!sale) return this.search(link, account);
            this.sales.setSale(sale);
            return of(this.held(link));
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

  /** The link's data with the service that the line has, which may not be the one in the link. */
  private ofLine(link: StreamingDeepLinkParams): StreamingDeepLinkParams {
    const svaName = this.product.svaExternals.find(
      ({ plataforma }) => plataforma === STREAMING_PLATFORM,
    )?.nameofSVA;
    return !svaName || svaName === link.svaName ? link : withService(link, svaName);
  }

  /** Offer that is bought already. Only the link tells what it costs. */
  private held(link: StreamingDeepLinkParams, account: HeldAccount | null = null): StreamingOffer {
    const { svaName: boName, productName } = link;
    const price = Number(link.price) || 0;
    return {
      boName,
      productName,
      productPriceWithTax: link.price === '' ? undefined : price,
      isBenefits: isOneSession({ boName }) && price <= 0,
      isSold: link.type === '1' && link.price !== '', // other links name an offer that was not bought
      isFromMotor: false,
      isRegistered: !!account,
      email: account?.email ?? '',
    };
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
