import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EMPTY, map, Observable, tap } from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { CustomerModel, CustomerService } from '../../core/customer/customer.service';
import { selectedProductSubTitle } from '../../core/products/product-labels';
import { SelectedProduct } from '../../core/products/product-records';
import { isMobileProduct } from '../../core/products/product-types';
import { StorageService } from '../../core/storage/storage.service';
import { BillList } from '../choose-bills/bill-list';
import { PaymentItem, paymentItems, receiptsTokenRequest } from './payment-items';
import { PaymentPageService } from './payment-page.service';
import { buildPaymentRequest } from './payment-request';
import { PaymentStartService } from './payment-start.service';

/** Opens the operator's payment page for the chosen bills of a list. */
@Injectable({ providedIn: 'root' })
export class BillsPaymentService {
  private readonly storage = inject(StorageService);
  private readonly paymentPages = inject(PaymentPageService);
  private readonly customerService = inject(CustomerService);
  private readonly paymentStart = inject(PaymentStartService);
  private readonly observabilityService = inject(ObservabilityService);

  /** Opens the payment page. Without a `title`, that page gets the product and shows its name itself. */
  open(list: BillList, title: string): Observable<unknown> {
    const product = list.product();
    const customer = this.customerService.selectedCustomer.current;
    if (!product || !customer) return EMPTY;
    const { receiptSelected } = list;
    list.tagManager('click', 'continuar', {
      dimension10: receiptSelected?.amount,
      dimension14: title && receiptSelected?.orphan ? 'si' : 'no',
    });
    const items = paymentItems(product, list.receipt() ?? [], receiptSelected?.codService);
    list.setFirebaseDimensions('pagos_click_continuar_p1', {
      precio: items.map(({ amount }) => `${amount},`).join(''),
    });
    const address$ = isMobileProduct(product)
      ? this.generateWebViewTokenReceiptsOrvenda(product, customer, items, !title)
      : this.generateWebViewTokenPayChk(product, customer, items, !title);
    return this.paymentStart.open(title, address$.pipe(tap({ error: this.report })));
  }

  private generateWebViewTokenReceiptsOrvenda(
    product: SelectedProduct,
    customer: CustomerModel,
    items: readonly PaymentItem[],
    tellsProduct: boolean,
  ): Observable<string | undefined> {
    const { productID, ...request } = receiptsTokenRequest(product, customer, this.storage, items);
    return this.paymentPages
      .generateWebViewTokenReceiptsOrvenda({ ...request, ...(tellsProduct && { productID }) })
      .pipe(map((reply) => reply?.data?.url));
  }

  private generateWebViewTokenPayChk(
    product: SelectedProduct,
    customer: CustomerModel,
    items: readonly PaymentItem[],
    tellsProduct: boolean,
  ): Observable<string | undefined> {
    const payload = buildPaymentRequest(product, customer, this.storage, items);
    const name = encodeURIComponent(selectedProductSubTitle(product));
    return this.paymentPages.generateWebViewTokenPayChk({ payload }).pipe(
      map((reply) => reply?.responseData?.url),
      map((url) => url && (tellsProduct ? `${url}&selectProductTitle=${name}` : url)),
    );
  }

  /** Reports to monitoring that the back end has failed with status 500. */
  private readonly report = (error: unknown): void => {
    if (error instanceof HttpErrorResponse && error.status === 500)
      this.observabilityService.recordError(new Error('No payment page: 500'));
  };
}
