import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { ReceiptMobileService } from '../../billing/entry/receipt-mobile.service';
import { invoicesRequest } from '../../core/debts/debt-query';
import { hasOrphanDebts } from '../../core/debts/orphan-debts';
import { SelectedProduct } from '../../core/products/product-records';
import { StorageService } from '../../core/storage/storage.service';

/** Looks for overdue bills: they stop a subscription. */
@Injectable({ providedIn: 'root' })
export class OverdueBillService {
  private readonly receipts = inject(ReceiptMobileService);
  private readonly storage = inject(StorageService);

  /** True when the product has an overdue bill. Without debts the reply has no list. */
  isOverdue(product: SelectedProduct): Observable<boolean> {
    const request = invoicesRequest(product, hasOrphanDebts(this.storage));
    return this.receipts.getInvoices(request).pipe(
      map(({ body }) => {
        if (!body || !['0', '2'].includes(String(body.responseCode ?? '0')))
          throw new Error('The debts are not known.');
        const { data } = body;
        const [bill] = data?.recibosList ?? [];
        return Number(data?.totalAmount) > 0 && Number(bill?.expiration) === 1;
      }),
    );
  }
}
