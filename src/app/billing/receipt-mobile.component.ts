import { HttpResponse } from '@angular/common/http';
import { Component, inject } from '@angular/core';
import { map, Observable, takeUntil } from 'rxjs';
import { environment } from '../../environments/environment';
import { GtmService } from '../core/analytics/gtm.service';
import { ObservabilityService } from '../core/analytics/observability.service';
import { SwrveService } from '../core/analytics/swrve.service';
import { TrackingService } from '../core/analytics/tracking.service';
import { CustomerModel, CustomerService } from '../core/customer/customer.service';
import { pageLeft, whileInView } from '../core/in-view';
import { buildPaymentRequest } from '../core/products/payment-request';
import { selectedProductSubTitle } from '../core/products/product-labels';
import { SelectedProduct } from '../core/products/product-records';
import { isMobileProduct } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';
import { StorageService } from '../core/storage/storage.service';
import { BillList } from './bill-list';
import { BillListComponent } from './bill-list.component';
import { skipInProcess } from './bill-rows';
import { PaymentItem, paymentItems, receiptsTokenRequest } from './payment-items';
import { PaymentStartService } from './payment-start.service';

interface TokenReply {
  data?: { url?: string };
}

interface PayChkReply {
  responseData?: { url?: string };
}

/** The bills of the selected product, and the way to their payment. */
@Component({
  selector: 'app-receipt-mobile',
  imports: [BillListComponent],
  template: `
    <app-bill-list [canPay]="!list.isBundleWithOthers()" [tellsProcess]="true" (pay)="getWebView()">
      <ng-content />
    </app-bill-list>
  `,
  styles: ':host { display: contents }',
  providers: [BillList],
})
export class ReceiptMobileComponent {
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly paymentStart = inject(PaymentStartService);
  private readonly gtmService = inject(GtmService);
  private readonly swrveService = inject(SwrveService);
  private readonly trackingService = inject(TrackingService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly left = pageLeft();
  protected readonly list = inject(BillList);
  private isFirst = true;

  constructor() {
    whileInView(() => this.list.follow(() => this.manageInvoices()).subscribe());
  }

  protected getWebView(): void {
    const product = this.list.product();
    const customer = this.customerService.selectedCustomer.current;
    if (!product || !customer) return;
    const { receiptSelected } = this.list;
    this.list.tagManager('click', 'continuar', {
      dimension10: receiptSelected?.amount,
      dimension14: 'no',
    });
    const items = paymentItems(product, this.list.receipt() ?? [], receiptSelected?.codService);
    this.list.setFirebaseDimensions('pagos_click_continuar_p1', {
      precio: items.map(({ amount }) => `${amount},`).join(''),
    });
    const address$ = isMobileProduct(product)
      ? this.generateWebViewTokenReceiptsOrvenda(product, customer, items)
      : this.generateWebViewTokenPayChk(product, customer, items);
    this.paymentStart.open('', address$).pipe(takeUntil(this.left)).subscribe();
  }

  private generateWebViewTokenReceiptsOrvenda(
    product: SelectedProduct,
    customer: CustomerModel,
    items: readonly PaymentItem[],
  ): Observable<string | undefined> {
    const request = receiptsTokenRequest(product, customer, this.storage, items);
    return this.productService
      .generateWebViewTokenReceiptsOrvenda<TokenReply>(request)
      .pipe(map((reply) => this.checked(reply)?.data?.url));
  }

  /** This page shows the product's name beside the amount. */
  private generateWebViewTokenPayChk(
    product: SelectedProduct,
    customer: CustomerModel,
    items: readonly PaymentItem[],
  ): Observable<string | undefined> {
    const payload = buildPaymentRequest(product, customer, this.storage, items);
    const title = encodeURIComponent(selectedProductSubTitle(product));
    return this.productService.generateWebViewTokenPayChk<PayChkReply>({ payload }).pipe(
      map((reply) => this.checked(reply)?.responseData?.url),
      map((url) => url && `${url}&selectProductTitle=${title}`),
    );
  }

  /** The customer can try again; monitoring hears of a back end that broke. */
  private checked<T extends object>(reply: T | HttpResponse<null>): T | null {
    if (!(reply instanceof HttpResponse)) return reply;
    if (reply.status === 500)
      this.observabilityService.recordError(new Error('No payment page: 500'));
    return null;
  }

  private manageInvoices(): void {
    this.list.receipt.update((rows) => rows && skipInProcess(rows));
    if (!this.isFirst) return;
    this.isFirst = false;
    void this.trackingService.trackEvent({ code: environment.adjustEventTokens['billList'] });
    this.swrveService.event('pantalla_verdeuda');
    const time = String(Math.round(this.list.age));
    const dimensions = this.gtmService.customerDimensions();
    void this.gtmService.pushGTM('tiempo de carga', 'Pagos paso 1', time, dimensions);
  }
}
