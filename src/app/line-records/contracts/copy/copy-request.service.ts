import { inject, Injectable } from '@angular/core';
import { defer, Observable, tap } from 'rxjs';
import { CustomerService } from '../../../core/customer/customer.service';
import { SelectedProduct } from '../../../core/products/product-records';
import { SelectedProductService } from '../../../core/products/selected-product.service';
import { buildRestrictionRequest } from '../../../core/restrictions/restrictions';
import {
  typificationRecord,
  TypificationService,
} from '../../../orders/after-sale/typification.service';
import { OrderEnd, OrderService } from '../../../orders/order.service';
import { COPY_REQUEST } from '../contract-search.service';
import { ContractsService } from '../contracts.service';

/** Has a copy of a line's contract sent by e-mail. */
@Injectable({ providedIn: 'root' })
export class CopyRequestService {
  private readonly customerService = inject(CustomerService);
  private readonly products = inject(SelectedProductService);
  private readonly typification = inject(TypificationService);
  private readonly orders = inject(OrderService);
  private readonly contracts = inject(ContractsService);

  send(customerEmail: string): Observable<OrderEnd> {
    return defer(() => {
      const customer = this.customerService.selectedCustomer.current;
      const { selectedProduct, currentProduct } = this.products;
      if (!customer || !selectedProduct || !currentProduct) throw new Error('No line is known.');
      const record = typificationRecord(customer, currentProduct as SelectedProduct, {
        transactionType: COPY_REQUEST,
        customerEmail,
      });
      return this.orders.send({
        call: () => this.typification.generateTipificVisor(record),
        lookUp: {
          restrictions: buildRestrictionRequest(selectedProduct, customer, COPY_REQUEST, true),
        },
      });
    }).pipe(
      tap((end) => {
        if (end.as !== 'failed') this.contracts.attentionCode.set(end.code);
      }),
    );
  }
}
