import { inject, Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { CustomerService } from '../../core/customer/customer.service';
import { isQostInternetProduct } from '../../core/products/product-types';
import { buildRestrictionRequest } from '../../core/restrictions/restrictions';
import { ExternalService } from '../../orders/external.service';
import { hasArrived, isUnsent, OrderEnd, OrderService } from '../../orders/order.service';
import { PreSaleRecordService } from '../../orders/pre-sale/pre-sale-record.service';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { getRequestSaveOrderProvision } from '../../orders/sale-requests';
import { stopperFor } from '../addresses';
import { addDays, DateRange } from '../calendar/suspension-range';
import { SummaryRequest, RequestRecordsService } from '../request-records.service';
import { suspensionOf } from '../suspension-events';
import { FilingService } from './filing.service';
import { requestSalesEvent } from './request-sales';

const WORDS = {
  suspension: {
    spinner: { headerTitle: 'Suspensión', text: 'Estamos procesando tu suspensión' },
    reason: 'pending_suspension',
    transactionType: 'SUSPENSION',
    orderType: 1,
  },
  cancellation: {
    spinner: {
      headerTitle: 'Baja de mi servicio',
      text: 'Estamos procesando la baja de tu servicio',
    },
    reason: 'pending_baja',
    transactionType: 'BAJA',
    orderType: 2,
  },
} as const;

const KINDS = {
  ...WORDS,
  suspension2: {
    ...WORDS.suspension,
    spinner: { headerTitle: 'Suspender servicio', text: 'Estamos procesando tu solicitud' },
  },
};

/** Files what a summary shows, as the product's back office takes it: as a record, or as a sale. */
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
    const { type, scope } = request;
    const { spinner, reason } = KINDS[type];
    // a summary that is opened again meanwhile has nothing to send
    this.records.summary.store({ ...request, isSent: true });
    this.filing.file({
      type,
      scope: type === 'suspension2' ? undefined : scope,
      spinner,
      inFlight: (code) => stopperFor(reason, type, code),
      run: this.run(request).pipe(
        tap((end) => {
          if (isUnsent(end)) this.records.reopen(request);
          else if (hasArrived(end))
            this.records.summary.store({ ...request, isSent: true, isFiled: true });
        }),
      ),
      staysUnsent: type !== 'cancellation',
    });
  }

  private run(request: SummaryRequest): Observable<OrderEnd> {
    const { product } = request;
    const customer = this.customerService.selectedCustomer.current!;
    const { transactionType, orderType } = KINDS[request.type];
    const { initSuspensionDate = '', endSuspensionDate = '' } = request.record;
    const what = `${request.scope} ${initSuspensionDate} ${endSuspensionDate}`;
    const lookUp = {
      restrictions: buildRestrictionRequest(product, customer, transactionType),
      isIt: ({ type }: { type: number }) => Number(type) === orderType,
    };
    if (request.type !== 'suspension2' && !isQostInternetProduct(product))
      return this.orderService.send({
        what,
        call: () => this.externalService.getProvisionRegulatoryTransaction(request.record),
        lookUp,
      });
    const isSuspension = request.type !== 'cancellation';
    const isPartial = !isSuspension && request.scope === 'partial';
    return this.orderService.place({
      what,
      start: isPartial ? this.startOfPartial(request) : 'alone',
      event: (record) => {
        this.sent = { request, record: { ...record } };
        return requestSalesEvent({ request, customer, record });
      },
      after: (orderCode) => [
        this.externalService.generateBlockOrderProvision(
          getRequestSaveOrderProvision({
            transactionType,
            email: isSuspension ? (request.record.contactEmail ?? '') : '',
            orderCode,
            customer,
            product,
            dates: isSuspension ? blockedDates(request) : undefined,
          }),
        ),
      ],
      lookUp,
    });
  }

  /**
   * What is left was looked up under a sale id of its own. An order has used it up, and what was found
   * with it: the next try of the same request needs a new one, and the rest again.
   */
  private startOfPartial(request: SummaryRequest): 'new' | undefined {
    if (this.preSale.current?.salesID || this.sent?.request !== request) return undefined;
    this.preSale.replace({ ...this.sent.record, salesID: undefined });
    return 'new';
  }
}

/** Without internet, the last day counts; with it, the day on which the service is back. */
function blockedDates(request: SummaryRequest): DateRange {
  const { from, to } = suspensionOf(request);
  return { from, to: request.type === 'suspension2' ? addDays(to, -1) : to };
}
