import { inject, Injectable } from '@angular/core';
import { defer, map, Observable, of, switchMap } from 'rxjs';
import { ProductDescriptor } from '../../core/products/product-descriptor';
import { SelectedProduct } from '../../core/products/product-records';
import { buildRestrictionRequest } from '../../core/restrictions/restrictions';
import { ValidationRequestsService } from '../../core/restrictions/validation-requests.service';
import { TypificationService } from '../../orders/after-sale/typification.service';
import { OrderEnd } from '../../orders/order.service';
import { firstInFlight } from '../parts/first-in-flight';
import { isSold } from './call-options';
import { CallSubscriptionService } from './call-subscription.service';
import { CallsFlowService } from './calls-flow.service';
import { CallsRequest, callsRequestRecord } from './calls-request';
import { OverdueBillService } from './overdue-bill.service';

export type CallsEnd =
  | { page: 'confirmation' | 'warning'; code: string }
  | { page: 'debt' }
  | { page: 'error'; error: unknown };

/** Asks for the records of a line's calls. */
@Injectable({ providedIn: 'root' })
export class CallRecordsService {
  private readonly validationRequests = inject(ValidationRequestsService);
  private readonly typification = inject(TypificationService);
  private readonly subscription = inject(CallSubscriptionService);
  private readonly bills = inject(OverdueBillService);
  private readonly flow = inject(CallsFlowService);

  /** Sends the request. It fails only when nothing was sent. */
  submit(request: CallsRequest): Observable<CallsEnd> {
    const { option, customer, product, line } = request;
    const restrictions = buildRestrictionRequest(product, customer, option.id, true);
    return defer(() => this.validationRequests.validateAzureRestrictions(restrictions)).pipe(
      switchMap((reply) => {
        const order = firstInFlight(reply);
        if (order) return of({ page: 'warning', code: order.uniqueCode ?? '0' } as const);
        // a subscription is sold for the product itself, or for the home of a bundle
        if (isSold(option, line))
          return this.subscribe({ ...request, line: line as SelectedProduct });
        return this.typification
          .file(line.identifier, customer, product, callsRequestRecord(request))
          .pipe(map(toPage));
      }),
      map((end) => {
        if ('code' in end) this.flow.sent.set({ option, service: nameOf(line), code: end.code });
        return end;
      }),
    );
  }

  private subscribe(request: CallsRequest & { line: SelectedProduct }): Observable<CallsEnd> {
    return this.bills.isOverdue(request.line).pipe(
      switchMap((isOverdue) => {
        if (isOverdue) return of({ page: 'debt' } as const);
        return this.subscription.prepare(request).pipe(
          switchMap((prepared) => this.subscription.order(prepared)),
          map(toPage),
        );
      }),
    );
  }
}

/** Page for the end of a request. When no answer came, a request that was found shows as under way. */
function toPage(end: OrderEnd): CallsEnd {
  if (end.as === 'taken') return { page: 'confirmation', code: end.code };
  if (end.as === 'unanswered' && end.inFlight) return { page: 'warning', code: end.code };
  return { page: 'error', error: end.error };
}

const nameOf = (line: CallsRequest['line']) => new ProductDescriptor(line).getNameWithIdentifier();
