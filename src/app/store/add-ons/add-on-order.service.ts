import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { CustomerService } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { addOnRestrictionRequest } from '../../orders/add-on-restrictions';
import { EmailService } from '../../orders/after-sale/email.service';
import { mailedOffer, purchaseEmail } from '../../orders/after-sale/purchase-email';
import { SelectedOffer } from '../../orders/catalogue/selected-offer';
import { ExternalService } from '../../orders/external.service';
import { OrderEnd, OrderService } from '../../orders/order.service';
import { getRequestSaveOrderProvision } from '../../orders/sale-requests';
import { addOnEvent } from '../order/add-on-event';
import { ADD_ONS, AddOnKind } from './add-on-kinds';

export interface AddOn {
  kind: AddOnKind;
  product: SelectedProduct;
  offer: SelectedOffer;
  email: string;
  /** Time at which its summary was opened. */
  openedAt: Date;
}

/** Orders an add-on, which a bundle gets for every line. */
@Injectable({ providedIn: 'root' })
export class AddOnOrderService {
  private readonly orders = inject(OrderService);
  private readonly externalService = inject(ExternalService);
  private readonly emailService = inject(EmailService);
  private readonly customerService = inject(CustomerService);

  order({ kind, product, offer, email, openedAt }: AddOn): Observable<OrderEnd> {
    const { catalogType } = ADD_ONS[kind];
    const customer = this.customerService.selectedCustomer.current!;
    return this.orders.place({
      subject: offer.offeringId ?? '',
      event: (record) =>
        addOnEvent({
          record,
          customer,
          product,
          offering: offer.offering,
          openedAt,
          isForLines: true,
        }),
      after: (code) => [
        this.externalService.generateBlockOrderProvision(
          getRequestSaveOrderProvision({
            transactionType: catalogType,
            email,
            orderCode: code,
            customer,
            product,
            offer,
          }),
        ),
        this.emailService.generateEmail(
          purchaseEmail({ email, customer, product, code, ...mailedOffer(offer) }),
        ),
      ],
      lookUp: { restrictions: addOnRestrictionRequest(product, customer, catalogType) },
    });
  }
}
