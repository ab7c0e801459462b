import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { CustomerService } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { getVisorProductType, regulatoryRequest } from '../../orders/after-sale/regulatory-request';
import {
  typificationRecord,
  TypificationService,
} from '../../orders/after-sale/typification.service';
import { ExternalService } from '../../orders/external.service';
import { OrderEnd, OrderService } from '../../orders/order.service';
import { stopperFor } from '../addresses';
import { FilingService } from '../filing/filing.service';
import { lookUpFor } from '../../orders/look-up';
import { FiledType, REQUEST_KINDS } from '../request-kinds';
import { RequestReason } from '../request-records.service';

export interface LineFormValues {
  type: FiledType;
  product: SelectedProduct;
  scope: string;
  email: string;
  reason: RequestReason;
  acceptedAt: string;
  /** Name of the product on the confirmation. */
  service: string;
  /** Line whose records are copied. */
  line?: string;
  addOn?: string;
}

/** Stopper for a second request while one is under way: the reason and the key in its address. */
const STOPPERS: Readonly<Record<FiledType, readonly [reason: string, key: string]>> = {
  cancellation2: ['pending_baja', 'cancellation2'],
  cancel_additional_service: ['pending_device', 'cancel_svas'],
  temporal_suspension: ['pending_Historial', 'temporal_suspension'],
  services_transfer: ['pending_Historial', 'services_transfer'],
  robbery_suspensions: ['pending_Historial', 'robbery_suspensions'],
  chip_replacements: ['pending_Historial', 'chip_replacements'],
};
const SPINNERS: Partial<Record<FiledType, string>> = {
  services_transfer: 'Traslados de servicios',
  robbery_suspensions: 'Suspensiones y bloqueos por robo',
};

/** Sends the cancellation of a service or an add-on, or a request for a copy of records. */
@Injectable({ providedIn: 'root' })
export class LineFormFilingService {
  private readonly filing = inject(FilingService);
  private readonly orderService = inject(OrderService);
  private readonly externalService = inject(ExternalService);
  private readonly typification = inject(TypificationService);
  private readonly customerService = inject(CustomerService);

  file(form: LineFormValues): void {
    const { type, scope, product, service, addOn } = form;
    this.filing.file({
      type,
      scope,
      facts: { type, product, service, addOn },
      spinner: {
        headerTitle: SPINNERS[type] ?? REQUEST_KINDS[type].title,
        text: 'Estamos procesando tu solicitud',
      },
      run: () => (type === 'cancellation2' ? this.cancel(form) : this.ask(form)),
      stopper: (code) => stopperFor(...STOPPERS[type], code),
    });
  }

  private cancel({ product, email, reason, acceptedAt }: LineFormValues): Observable<OrderEnd> {
    const customer = this.customerService.selectedCustomer.current!;
    const { name, cycleBilling } = product.values ?? {};
    const record = regulatoryRequest(customer, product, {
      transactionType: 'BAJA',
      productPS: String(product.productPS ?? ''),
      motiveId: Number(reason.motiveid),
      acceptanceContractDate: acceptedAt,
      contactEmail: email,
      visorProductType: getVisorProductType(product.productID),
      piValues: { name, publicId: product.identifier, cycleBilling },
    });
    return this.orderService.send({
      subject: 'BAJA',
      call: () => this.externalService.getProvisionRegulatoryTransaction(record),
      lookUp: lookUpFor(product, customer, 'BAJA'),
    });
  }

  private ask(form: LineFormValues): Observable<OrderEnd> {
    const { product } = form;
    const customer = this.customerService.selectedCustomer.current!;
    const record = typificationRecord(customer, product, {
      transactionType: REQUEST_KINDS[form.type].transactionType,
      customerEmail: form.email,
      ...(form.line && { identifierNumber: form.line }),
      ...(form.addOn && { svaDescription: form.addOn, motive: form.reason.motivo }),
    });
    const subject = `${form.line ?? ''} ${form.addOn ?? ''}`;
    return this.typification.file(subject, customer, product, record);
  }
}
