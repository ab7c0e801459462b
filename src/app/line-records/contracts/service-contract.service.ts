import { inject, Injectable } from '@angular/core';
import { defer, forkJoin, map, Observable, switchMap } from 'rxjs';
import { recordReply } from '../../core/api/record-reply';
import { CustomerService } from '../../core/customer/customer.service';
import { ProductService } from '../../core/products/product.service';
import { ExternalService } from '../../orders/external.service';
import { formattedDataProductInventory, InventoryEntry } from './contract-data';

/** Writes the contract of the selected product from the customer's data. */
@Injectable({ providedIn: 'root' })
export class ServiceContractService {
  private readonly customerService = inject(CustomerService);
  private readonly productService = inject(ProductService);
  private readonly externalService = inject(ExternalService);

  /** Writes the contract as a PDF file, in Base64. */
  write(): Observable<string> {
    return defer(() => {
      const customer = this.customerService.selectedCustomer.current;
      const product = this.productService.selectedProduct.current;
      if (!customer?.documentNumber || !product)
        throw new Error('No customer or no line is selected.');
      const { documentType, documentNumber, email = '' } = customer;
      const who = { documentType, documentNumber };
      return forkJoin([
        this.customerService.getAllProducts({ ...who, depth: '3' }),
        this.externalService.getProductInventory(who),
      ]).pipe(
        map(([products, inventory]) => ({
          products,
          entries: JSON.parse(inventory?.piJsonResp ?? '') as InventoryEntry[],
        })),
        recordReply(), // the inventory comes as text, in which missing fields are still null
        switchMap(async ({ products, entries }) => {
          const data = formattedDataProductInventory(product, email, products, entries);
          return (await import('./service-contract-pdf')).serviceContractPdf(data);
        }),
      );
    });
  }
}
