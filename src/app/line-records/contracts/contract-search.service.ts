import { inject, Injectable } from '@angular/core';
import { defer, map, Observable, of, switchMap } from 'rxjs';
import { CustomerService } from '../../core/customer/customer.service';
import { ProductService } from '../../core/products/product.service';
import { buildRestrictionRequest } from '../../core/restrictions/restrictions';
import { ValidationRequestsService } from '../../core/restrictions/validation-requests.service';
import { firstInFlight } from '../parts/first-in-flight';
import { ContractsHttpService } from './contracts-http.service';
import { ContractsService } from './contracts.service';

export const COPY_REQUEST = 'REGISTRO_DESCARGA_CONTRATOS';

/** Finds out whether a copy was already requested and, if not, which documents there are. */
@Injectable({ providedIn: 'root' })
export class ContractSearchService {
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly validationRequests = inject(ValidationRequestsService);
  private readonly contractsHttp = inject(ContractsHttpService);
  private readonly found = inject(ContractsService);

  /** Searches, and says which page shows the result. */
  search(): Observable<'stopper' | 'list'> {
    return defer(() => {
      const product = this.productService.selectedProduct.current;
      const customer = this.customerService.selectedCustomer.current;
      if (!product || !customer) throw new Error('No customer or no line is selected.');
      this.found.forget();
      return this.validationRequests.validateAzureRestrictions(
        buildRestrictionRequest(product, customer, COPY_REQUEST, true),
      );
    }).pipe(
      switchMap((reply) => {
        const order = firstInFlight(reply);
        if (order) {
          this.found.attentionCode.set(order.uniqueCode ?? '');
          return of('stopper' as const);
        }
        return this.contractsHttp.getListOfContracts().pipe(
          map((contracts) => {
            this.found.contracts.set(contracts);
            return 'list' as const;
          }),
        );
      }),
    );
  }
}
