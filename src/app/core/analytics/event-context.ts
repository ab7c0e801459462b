import { inject } from '@angular/core';
import { CustomerService } from '../customer/customer.service';
import { ProductService } from '../products/product.service';

/** Customer and product at the component's creation. A later pick does not change them. */
export const eventContext = () => ({
  selectedCustomer: inject(CustomerService).selectedCustomer.current,
  selectedProduct: inject(ProductService).selectedProduct.current,
});
