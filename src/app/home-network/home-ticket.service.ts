import { inject, Injectable } from '@angular/core';
import { getParseBodyCreate, getReferenceGestion } from '../assistance/tickets/ticket-body';
import { CustomerService } from '../core/customer/customer.service';
import { ProductService } from '../core/products/product.service';

/** What is sent to the modem of the selected home, and by which number the back end knows it. */
@Injectable({ providedIn: 'root' })
export class HomeTicketService {
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  create(useCase: string, action?: string, band?: string) {
    const product = this.productService.selectedProduct.current!;
    const customer = this.customerService.selectedCustomer.current;
    return {
      reference: getReferenceGestion(product, 'broadband') ?? '',
      ticket: getParseBodyCreate(customer, product, useCase, action, band),
    };
  }
}
