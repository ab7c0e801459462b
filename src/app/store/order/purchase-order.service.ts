import { inject, Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { saleAttributes } from '../../core/analytics/sale-attributes';
import { CustomerService } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { buildRestrictionRequest } from '../../core/restrictions/restrictions';
import { EmailService } from '../../orders/after-sale/email.service';
import { purchaseEmail } from '../../orders/after-sale/purchase-email';
import { SelectedOffer } from '../../orders/catalogue/selected-offer';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { workOrderDelivery } from '../../orders/event/delivery';
import { ExternalService } from '../../orders/external.service';
import { hasArrived, OrderEnd, OrderService } from '../../orders/order.service';
import { getRequestSaveOrderProvision } from '../../orders/sale-requests';
import { addOnEvent } from './add-on-event';
import { addOnWorkOrder } from './add-on-work-order';
import { needsVisit, PURCHASES, PurchaseType } from './purchase';

export interface Purchase {
  type: PurchaseType;
  product: SelectedProduct;
  offer: SelectedOffer;
  email: string;
  cellPhone: string;
  shift: string;
  /** Time at which its summary was opened. */
  openedAt: Date;
}

/** Orders blocks of channels and equipment. */
@Injectable({ providedIn: 'root' })
export class PurchaseOrderService {
  private readonly orders = inject(OrderService);
  private readonly externalService = inject(ExternalService);
  private readonly emailService = inject(EmailService);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly customerService = inject(CustomerService);
  private readonly analytics = inject(AnalyticsService);

  order(purchase: Purchase): Observable<OrderEnd> {
    const { type, product, offer, email, cellPhone } = purchase;
    const { transactionType } = PURCHASES[type];
    const customer = this.customerService.selectedCustomer.current!;
    const { offering } = offer;
    const hasVisit = needsVisit(offer);
    return this.orders
      .place({
        subject: offer.offeringId ?? '',
        workOrder: hasVisit
          ? (record) => addOnWorkOrder({ ...purchase, customer, record, offering })
          : undefined,
        event: (record) =>
          addOnEvent({
            record,
            customer,
            product,
            offering,
            openedAt: purchase.openedAt,
            delivery: hasVisit ? workOrderDelivery(record, cellPhone) : undefined,
          }),
        after: (code) => [
          this.externalService.generateBlockOrderProvision(
            getRequestSaveOrderProvision({
              transactionType,
              email: '',
              orderCode: code,
              customer,
              product,
              offer,
            }),
          ),
          this.emailService.generateEmail(
            purchaseEmail({
              email,
              customer,
              product,
              code,
              productName: offer.offerProductName,
              amount: `S/${offer.offerProductPrice}`,
              amountDescription: (type === 'device' && offer.offerTime) || 'al mes',
            }),
          ),
        ],
        lookUp: { restrictions: buildRestrictionRequest(product, customer, transactionType) },
      })
      .pipe(tap((end) => this.keep(end, purchase)));
  }

  /** Keeps the order for the confirmation, which can show it even after a restart of the app. */
  private keep(end: OrderEnd, { type, offer }: Purchase): void {
    if (!hasArrived(end)) return;
    const bought = { ...offer, uniqueCode: end.code };
    if (type === 'device') this.chosenOffers.setSelectedOfferDevice(bought);
    else this.chosenOffers.setSelectedOfferSva(bought);
    const sold = {
      name: offer.productName,
      type: PURCHASES[type].transactionType,
      price: offer.offerProductPrice,
      sale: offer.offerType ?? '',
    };
    void this.analytics.report({ action: ['purchase', saleAttributes(sold)] });
  }
}
