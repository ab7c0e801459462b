import { inject, Injectable } from '@angular/core';
import { CustomerService } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import {
  typificationRecord,
  TypificationService,
} from '../../orders/after-sale/typification.service';
import { FilingService } from '../filing/filing.service';

const TYPE = 'REACTIVACION_SERVICIO';

/** Asks the operator to end a suspension. */
@Injectable({ providedIn: 'root' })
export class ReactivationService {
  private readonly filing = inject(FilingService);
  private readonly typification = inject(TypificationService);
  private readonly customerService = inject(CustomerService);

  requestReconnection(product: SelectedProduct, motive: string, customerEmail: string): void {
    const customer = this.customerService.selectedCustomer.current!;
    const record = typificationRecord(customer, product, {
      transactionType: TYPE,
      customerEmail,
      motive,
    });
    this.filing.file({
      type: 'reconexion-apc',
      facts: { type: 'reconexion-apc', product, service: product.identifier },
      spinner: { headerTitle: 'Reactivar mi servicio', text: '' },
      run: () => this.typification.file(TYPE, customer, product, record),
      confirmation: (code) => ['/extranet/reconnection-confirmation', code],
      stopper: (code) => ['/extranet/stopper-reconnection', code],
    });
  }
}
