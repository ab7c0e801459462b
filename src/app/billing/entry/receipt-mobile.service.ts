import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, Observable, of, Subject } from 'rxjs';
import { failedReply } from '../../core/api/failed-reply';
import { InvoicesRequest } from '../../core/debts/debt-query';
import { DebtRequestsService } from '../../core/debts/debt-requests.service';
import { InvoicesReply } from '../bill-records';

/** Loads the bills of QOST products. */
@Injectable({ providedIn: 'root' })
export class ReceiptMobileService {
  private readonly debtRequests = inject(DebtRequestsService);
  private readonly refresh = new Subject<void>();
  private startDate: Date | null = null;

  /** Asks for the bills. A failure is returned as a reply with its status and no body. */
  getInvoices(request: InvoicesRequest): Observable<HttpResponse<InvoicesReply | null>> {
    return this.debtRequests
      .getInvoicesRestrictions<InvoicesReply>(request)
      .pipe(catchError((error: unknown) => of(failedReply(error))));
  }

  /** Tells the open page of bills that its product's debts have been loaded. */
  updateReceiptList(): void {
    this.refresh.next();
  }

  listReceiptObservable(): Observable<void> {
    return this.refresh.asObservable();
  }

  /** Notes when the customer asked for the bills: pages report how long it took. */
  setStartDate(date: Date): void {
    this.startDate = date;
  }

  /** Seconds since the customer asked for the bills. */
  loadTime(): number {
    return this.startDate ? (Date.now() - this.startDate.getTime()) / 1000 : 0;
  }
}
