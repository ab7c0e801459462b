import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, Subject, tap, throwError } from 'rxjs';
import { failedReply } from '../../core/api/failed-reply';
import { isHandled } from '../../core/api/handled-error';
import { Purpose } from '../../core/api/purpose';
import { CustomerModel } from '../../core/customer/customer.service';
import {
  debtQueryRequest,
  invoicesRequest,
  InvoicesRequest,
  jxDebtQueryRequest,
} from '../../core/debts/debt-query';
import { DebtRequestsService } from '../../core/debts/debt-requests.service';
import { hasOrphanDebts } from '../../core/debts/orphan-debts';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import { InvoicesReply, ProductDebts, ReceiptItem } from '../bill-records';
import { billRows } from '../bill-rows';
import { debtsSource } from './debts-source';

/** Debts of a product; null when they are unknown. "refused" is an answer without a valid code. */
export type Answer = { debts: ProductDebts | ReceiptItem[] | null } | 'refused' | 'unanswered';

/** Loads what a product owes, and tells the open page of bills when that is done. */
@Injectable({ providedIn: 'root' })
export class ReceiptMobileService {
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  private readonly debtRequests = inject(DebtRequestsService);
  private readonly refresh = new Subject<void>();
  private startDate: Date | null = null;

  /** Asks for the debts, and stores them in the product. */
  load(product: SelectedProduct, customer: CustomerModel): Observable<Answer> {
    this.startDate = new Date();
    return this.ask(product, customer).pipe(
      tap((answer) => {
        if (typeof answer !== 'string') this.productService.updateSelectedProduct(product, answer);
      }),
    );
  }

  /** Seconds since the last load began; pages report how long it took. */
  loadTime(): number {
    return this.startDate ? (Date.now() - this.startDate.getTime()) / 1000 : 0;
  }

  /** Asks for the bills of a QOST product. A failure is returned as a reply with its status and no body. */
  getInvoices(
    request: InvoicesRequest,
    purpose?: Purpose,
  ): Observable<HttpResponse<InvoicesReply | null>> {
    return this.debtRequests
      .getInvoicesRestrictions<InvoicesReply>(request, purpose)
      .pipe(catchError((error: unknown) => of(failedReply(error))));
  }

  /** Asks without a tap for the numbers of the bills that a product has to pay. Fails without an answer. */
  unpaidBills(product: SelectedProduct, customer: CustomerModel): Observable<string[]> {
    return this.ask(product, customer, 'poll').pipe(
      map((answer) => {
        if (typeof answer === 'string' || !answer.debts) throw new Error('The debts are unknown.');
        const unpaid = billRows(answer.debts).filter(({ isReady }) => isReady);
        return unpaid.map(({ payment }) => payment.itemId);
      }),
    );
  }

  /** Tells the open page of bills that its product's debts have been loaded. */
  updateReceiptList(): void {
    this.refresh.next();
  }

  listReceiptObservable(): Observable<void> {
    return this.refresh.asObservable();
  }

  private ask(
    product: SelectedProduct,
    customer: CustomerModel,
    purpose?: Purpose,
  ): Observable<Answer> {
    const source = debtsSource(product);
    if (source === 'list') return this.askForList(product, purpose);
    const reply$ =
      source === 'bundle'
        ? this.debtRequests.getInfoJxProductDebt<ProductDebts>(jxDebtQueryRequest(product), purpose)
        : this.debtRequests.getInfoProductDebt<ProductDebts>(
            debtQueryRequest(product, customer),
            purpose,
          );
    return reply$.pipe(
      // an empty reply does not say that nothing is owed
      map(({ body }) => ({ debts: Object.keys(body ?? {}).length ? body : null })),
      catchError((error: unknown) =>
        isHandled(error) ? throwError(() => error) : of({ debts: null }),
      ),
    );
  }

  private askForList(product: SelectedProduct, purpose?: Purpose): Observable<Answer> {
    const request = invoicesRequest(product, hasOrphanDebts(this.storage));
    return this.getInvoices(request, purpose).pipe(
      map(({ body }) => {
        if (!body) return 'unanswered';
        const { responseCode, data } = body; // the code is a text: the number 0 is no valid one
        if (responseCode === '2') return { debts: [] };
        return responseCode === '0' ? { debts: data?.recibosList ?? [] } : 'refused';
      }),
    );
  }
}
