import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { finalize, takeUntil } from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { MainRoutes } from '../../../core/constants/main-routes';
import { StoreRoutes } from '../../../core/constants/routes';
import { whileInView } from '../../../core/in-view';
import { customerLeaves } from '../../../core/navigation/customer-leaves';
import { ProductService } from '../../../core/products/product.service';
import { belowHeader } from '../../../core/spinner/below-header';
import { ExternalSpinnerService } from '../../../core/spinner/external-spinner.service';
import { RetrieveSalesService } from '../../../orders/sales-search/retrieve-sales.service';
import { HeaderComponent } from '../../../shared/header/header.component';
import { AccountCheckService, HeldAccount } from '../account/account-check.service';
import { entryMarks } from './entry-decision';
import { LastSaleService } from '../last-sale.service';
import { StreamingAnalytics } from '../streaming-analytics.service';
import { STREAMING_NAMES } from '../streaming-offer';
import { StreamingService } from '../streaming.service';

const STORE = `/${MainRoutes.store}`;

/**
 * Between the offer's card and its flow: finds out whether the customer has it already, and whether he is
 * registered for it. Shows only its header.
 */
@Component({
  selector: 'app-zunfo-redirect',
  imports: [HeaderComponent],
  template: ` <app-header title="Streaming Zelkoran" backTo="/intranet/summary" /> `,
  host: { class: 'ion-page' },
})
export class StreamingEntryPage {
  private readonly nav = inject(NavController);
  private readonly spinner = inject(ExternalSpinnerService);
  private readonly accounts = inject(AccountCheckService);
  private readonly streamingService = inject(StreamingService);
  private readonly productService = inject(ProductService);
  private readonly sales = inject(RetrieveSalesService);
  private readonly lastSale = inject(LastSaleService);
  private readonly analytics = inject(StreamingAnalytics);
  private readonly leaves$ = customerLeaves();
  private readonly belowHeader = belowHeader();

  constructor() {
    whileInView(() => {
      // an address picks nothing
      if (this.streamingService.current.offeringId) return this.decide();
      return void this.open(`${STORE}/store-streaming`);
    });
  }

  private decide() {
    this.spinner.showExternalSpinner$(this.belowHeader());
    this.analytics.tell(['pageview', 'view', 'spinner_p1_zelkoranapp']);
    this.analytics.log('view_spinner_p1_zelapp');
    const tellTime = this.analytics.clock('view_spinner_p1_zelapp', 'zelkoranapp p1');
    return this.accounts
      .held()
      .pipe(
        takeUntil(this.leaves$),
        finalize(() => this.spinner.hideExternalSpinner$()),
      )
      .subscribe({
        next: (account) => {
          tellTime();
          this.handOver(account);
        },
        error: (error: unknown) => {
          if (isHandled(error)) return;
          const { query = '' } = error as { query?: string };
          const description = `error info104 ${query}`;
          this.analytics.log('view_error_p1_zelapp', null, {
            error_origen: 'p1',
            error_descripcion: description,
          });
          this.analytics.tell(['zelkoran app', 'error', 'error inesperado p1'], null, {
            dimension4: description,
          });
          tellTime();
          void this.open(`${STORE}/${StoreRoutes.storeError}/streaming`);
        },
      });
  }

  private handOver(account: HeldAccount | null): void {
    const offer = this.streamingService.current;
    const marks = entryMarks(offer, {
      product: this.productService.selectedProduct.current!,
      account,
      sale: this.sales.selectedSale,
      lastSale: this.lastSale.current,
      priceOfTwo: offer.priceOfTwo ?? 0,
    });
    if (!offer.isBenefits && account?.services.includes(STREAMING_NAMES.one))
      this.lastSale.noteFreeSession();
    this.streamingService.setStreamingProduct(Object.assign(offer, marks));
    void this.open('/intranet/zunfo');
  }

  private open(address: string): Promise<boolean> {
    return this.nav.navigateForward(address, { replaceUrl: true });
  }
}
