import { inject, Injectable } from '@angular/core';
import { getParseBodyCreate } from '../assistance/tickets/ticket-body';
import { CustomerService } from '../core/customer/customer.service';
import { ProductService } from '../core/products/product.service';

/** What is sent to the selected home's modem or decoders, and by which number the back end knows them. */
@Injectable({ providedIn: 'root' })
export class HomeTicketService {
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  create(useCase: string, action?: string, band?: string) {
    const product = this.productService.selectedProduct.current!;
    const customer = this.customerService.selectedCustomer.current;
    const ticket = getParseBodyCreate(customer, product, useCase, action, band);
    return { reference: ticket?.relatedObject.reference ?? '', ticket };
  }
}
