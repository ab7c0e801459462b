import { inject } from '@angular/core';
import { CustomerService } from '../customer/customer.service';
import { ProductService } from '../products/product.service';

/** Whom and what a component was made for: a later pick changes nothing here. */
export const eventContext = () => ({
  selectedCustomer: inject(CustomerService).selectedCustomer.current,
  selectedProduct: inject(ProductService).selectedProduct.current,
});
