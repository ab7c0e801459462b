import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { CustomerService } from '../../core/customer/customer.service';
import { ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import { addOnRestrictionRequest } from '../../orders/add-on-restrictions';
import { addOnRecord } from '../../orders/after-sale/add-on-record';
import { EmailService } from '../../orders/after-sale/email.service';
import { mailedOffer, purchaseEmail } from '../../orders/after-sale/purchase-email';
import { offeringOf } from '../../orders/catalogue/offering';
import { SelectedOffer } from '../../orders/catalogue/selected-offer';
import { ExternalService } from '../../orders/external.service';
import { OrderEnd, OrderService } from '../../orders/order.service';
import { addOnEvent } from '../order/add-on-event';
import { ADD_ON_ORDERS } from './add-on-catalogue.service';
import { ADD_ONS, AddOnKind } from './add-on-kinds';

/** Orders an add-on, for every line of a bundle. */
@Injectable({ providedIn: 'root' })
export class AddOnPurchaseService {
  private readonly orders = inject(OrderService);
  private readonly externalService = inject(ExternalService);
  private readonly emailService = inject(EmailService);
  private readonly customerService = inject(CustomerService);
  private readonly productService = inject(ProductService);
  private readonly storage = inject(StorageService);

  order(
    kind: AddOnKind,
    offer: SelectedOffer,
    email: string,
    openedAt: Date,
  ): Observable<OrderEnd> {
    const { catalogType } = ADD_ONS[kind];
    const customer = this.customerService.selectedCustomer.current!;
    const product = this.productService.selectedProduct.current!;
    return this.orders.place({
      event: (record) =>
        addOnEvent({
          record,
          customer,
          product,
          offering: offeringOf(this.storage, { addOn: offer.offeringId }),
          openedAt,
          isForLines: true,
        }),
      after: (code) => [
        this.externalService.generateBlockOrderProvision(
          addOnRecord({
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
      lookUp: {
        restrictions: addOnRestrictionRequest(product, customer, catalogType),
        isIt: ({ type }) => ADD_ON_ORDERS.includes(type),
      },
    });
  }
}
