import { inject, Injectable } from '@angular/core';
import { defer, Observable, tap } from 'rxjs';
import { CustomerService } from '../../../core/customer/customer.service';
import { ProductDescriptor } from '../../../core/products/product-descriptor';
import { SelectedJxLine, SelectedProduct } from '../../../core/products/product-records';
import {
  typificationRecord,
  TypificationService,
} from '../../../orders/after-sale/typification.service';
import { OrderEnd } from '../../../orders/order.service';
import { COPY_REQUEST } from '../contract-search.service';
import { ContractsService } from '../contracts.service';

/** Contract to copy. In a bundle, `part` is the chosen part, otherwise the product itself. */
export interface Contract {
  product: SelectedProduct | null;
  part: SelectedProduct | SelectedJxLine | null;
}

/** Has a copy of a line's contract sent by e-mail. */
@Injectable({ providedIn: 'root' })
export class CopyRequestService {
  private readonly customerService = inject(CustomerService);
  private readonly typification = inject(TypificationService);
  private readonly contracts = inject(ContractsService);

  send({ product, part }: Contract, customerEmail: string): Observable<OrderEnd> {
    return defer(() => {
      const customer = this.customerService.selectedCustomer.current;
      if (!customer || !product || !part) throw new Error('No customer or no line is selected.');
      const record = typificationRecord(customer, part as SelectedProduct, {
        transactionType: COPY_REQUEST,
        customerEmail,
      });
      return this.typification.file(part.identifier, customer, product, record);
    }).pipe(
      tap((end) => {
        if (end.as === 'failed') return;
        this.contracts.attentionCode.set(end.code);
        this.contracts.copiedLine.set(new ProductDescriptor(part).getNameWithIdentifier());
      }),
    );
  }
}
