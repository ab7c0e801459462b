import { inject, Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { CustomerService } from '../../core/customer/customer.service';
import { ExternalService } from '../../orders/external.service';
import { isUnsent, OrderEnd, OrderService } from '../../orders/order.service';
import { PreSaleRecordService } from '../../orders/pre-sale/pre-sale-record.service';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { getRequestSaveOrderProvision } from '../../orders/sale-requests';
import { stopperFor } from '../addresses';
import { REQUEST_KINDS } from '../request-kinds';
import { summaryKind } from '../kinds/summary-kinds';
import { SummaryRequest, RequestRecordsService } from '../request-records.service';
import { FilingService } from './filing.service';
import { lookUpFor } from '../../orders/look-up';
import { requestSalesEvent } from './request-sales';

/** Sends the request of a summary. The product's back office takes it as a record, or as a sale. */
@Injectable({ providedIn: 'root' })
export class SummaryFilingService {
  private readonly filing = inject(FilingService);
  private readonly records = inject(RequestRecordsService);
  private readonly orderService = inject(OrderService);
  private readonly externalService = inject(ExternalService);
  private readonly preSale = inject(PreSaleRecordService);
  private readonly customerService = inject(CustomerService);

  private sent?: { request: SummaryRequest; record: PreSaleResults };

  file(request: SummaryRequest): void {
    const { type, scope, product } = request;
    const { spinner, stopper, hasScope, staysUnsent } = summaryKind(request).filing;
    this.records.summary.remove(); // a summary that is opened again meanwhile has nothing to send
    this.filing.file({
      type,
      scope: hasScope ? scope : undefined,
      facts: { type, product, summary: request },
      spinner,
      stopper: (code) => stopperFor(stopper, type, code),
      run: () =>
        this.run(request).pipe(tap((end) => isUnsent(end) && this.records.summary.store(request))),
      staysUnsent,
    });
  }

  private run(request: SummaryRequest): Observable<OrderEnd> {
    const { product } = request;
    const customer = this.customerService.selectedCustomer.current!;
    const { transactionType } = REQUEST_KINDS[request.type];
    const { sold } = summaryKind(request);
    const subject = request.scope; // the dates do not count: a service is suspended or cancelled once
    const lookUp = lookUpFor(product, customer, transactionType);
    if (!sold?.fits(product))
      return this.orderService.send({
        subject,
        call: () => this.externalService.getProvisionRegulatoryTransaction(request.record),
        lookUp,
      });
    return this.orderService.place({
      subject,
      start:
        request.type === 'cancellation' && request.scope === 'partial'
          ? this.startOfPartial(request)
          : 'new record',
      event: (record) => {
        this.sent = { request, record: { ...record } };
        const sale = { request, customer, record };
        return requestSalesEvent(sale, sold.sale(sale));
      },
      after: (orderCode) => [
        this.externalService.generateBlockOrderProvision(
          getRequestSaveOrderProvision({
            transactionType,
            orderCode,
            customer,
            product,
            ...sold.blocks(request),
          }),
        ),
      ],
      lookUp,
    });
  }

  /**
   * Gives `start` for the sale of a partial cancellation. The first try uses the sale id of the look-up of the
   * remaining plans. An order uses up that id and its record, so another try with the same plans restores the record,
   * and asks for a new id. The customer may have changed the form between the tries.
   */
  private startOfPartial({ remaining }: SummaryRequest): 'new sale' | undefined {
    const { sent } = this;
    if (this.preSale.current?.salesID || !sent) return undefined;
    if (sent.request.remaining?.home !== remaining?.home) return undefined;
    this.preSale.replace({ ...sent.record, salesID: undefined });
    return 'new sale';
  }
}
