import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, filter, map, Observable, of, Subject, throwError } from 'rxjs';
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

/** What a product owes; null when that is unknown. */
type Debts = ProductDebts | ReceiptItem[] | null;

/** Result of loading the debts. "refused" is an answer without a valid code. */
export type Answer = { debts: Debts } | 'nothing owed' | 'refused' | 'unanswered';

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
    return debtsSource(product) === 'list'
      ? this.setDebtsFromGetInvoices(product)
      : this.getInfoProductDebt(product, customer);
  }

  /** Seconds since the last load began; pages report how long it took. */
  loadTime(): number {
    return this.startDate ? (Date.now() - this.startDate.getTime()) / 1000 : 0;
  }

  /** Asks for the bills of a QOST product. A failure is returned as a reply with its status and no body. */
  getInvoices(request: InvoicesRequest): Observable<HttpResponse<InvoicesReply | null>> {
    return this.debtRequests
      .getInvoicesRestrictions<InvoicesReply>(request)
      .pipe(catchError((error: unknown) => of(failedReply(error))));
  }

  /** Asks without a tap for the numbers of the bills that a product has to pay. Fails without an answer. */
  unpaidBills(product: SelectedProduct, customer: CustomerModel): Observable<string[]> {
    const request = invoicesRequest(product, hasOrphanDebts(this.storage));
    const debts$: Observable<Debts> =
      debtsSource(product) === 'list'
        ? this.debtRequests.getInvoicesRestrictions<InvoicesReply>(request, 'poll').pipe(
            filter(({ body }) => body?.responseCode === '0' || body?.responseCode === '2'),
            map(({ body }) => body?.data?.recibosList ?? []),
          )
        : this.askDebts(product, customer, 'poll').pipe(
            map(({ body }) => body),
            filter((body) => !!body?.codeStatusDebt),
          );
    return debts$.pipe(
      map((debts) => billRows(debts).filter(({ isReady }) => isReady)),
      map((bills) => bills.map(({ payment }) => payment.itemId)),
    );
  }

  /** Tells the open page of bills that its product's debts have been loaded. */
  updateReceiptList(): void {
    this.refresh.next();
  }

  listReceiptObservable(): Observable<void> {
    return this.refresh.asObservable();
  }

  private setDebtsFromGetInvoices(product: SelectedProduct): Observable<Answer> {
    const request = invoicesRequest(product, hasOrphanDebts(this.storage));
    return this.getInvoices(request).pipe(
      map(({ body }) => {
        const bills = body?.data?.recibosList ?? [];
        const code = body?.responseCode; // a text: the number 0 is no valid code
        if (code !== '0' && code !== '2') return body ? 'refused' : 'unanswered';
        if (code === '2' || !bills.length) {
          this.store(product, []);
          return 'nothing owed';
        }
        this.storage.setJsonData('infoServiceProductDebt', bills);
        return this.store(product, bills);
      }),
    );
  }

  private getInfoProductDebt(
    product: SelectedProduct,
    customer: CustomerModel,
  ): Observable<Answer> {
    return this.askDebts(product, customer).pipe(
      map(({ body }) => {
        const key =
          debtsSource(product) === 'bundle' ? 'infoServiceJxProductDebt' : 'infoServiceProductDebt';
        this.storage.setJsonData(key, body);
        return Object.keys(body ?? {}).length ? body : null; // an empty reply does not say that nothing is owed
      }),
      catchError((error: unknown) => (isHandled(error) ? throwError(() => error) : of(null))),
      map((debts) => this.store(product, debts)),
    );
  }

  private askDebts(product: SelectedProduct, customer: CustomerModel, purpose?: Purpose) {
    return debtsSource(product) === 'bundle'
      ? this.debtRequests.getInfoJxProductDebt<ProductDebts>(jxDebtQueryRequest(product), purpose)
      : this.debtRequests.getInfoProductDebt<ProductDebts>(
          debtQueryRequest(product, customer),
          purpose,
        );
  }

  private store(product: SelectedProduct, debts: Debts): { debts: Debts } {
    this.productService.updateSelectedProduct(product, { debts });
    return { debts };
  }
}
