import { inject } from '@angular/core';
import { CustomerService } from '../customer/customer.service';
import { ProductService } from '../products/product.service';
import { GtmService } from './gtm.service';

/**
 * Whom and what a component was made for, and the dimensions 1 to 3 of its events. A later pick
 * changes nothing here: what showed for one product is reported for that one.
 */
export function eventContext() {
  const dimensions = inject(GtmService).customerDimensions();
  return {
    selectedCustomer: inject(CustomerService).selectedCustomer.current,
    selectedProduct: inject(ProductService).selectedProduct.current,
    getDefaultDimensions: () => dimensions,
  };
}
