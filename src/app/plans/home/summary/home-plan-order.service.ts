import { inject, Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { CustomerService } from '../../../core/customer/customer.service';
import { SelectedProduct } from '../../../core/products/product-records';
import { AppointmentData, SelectedOffer } from '../../../orders/catalogue/selected-offer';
import { ChosenOffersService } from '../../../orders/chosen-offers.service';
import { ExternalService } from '../../../orders/external.service';
import { hasArrived, OrderEnd, OrderService, OrderStep } from '../../../orders/order.service';
import { lookUpFor } from '../../../orders/look-up';
import { getRequestSaveOrderProvision } from '../../../orders/sale-requests';
import { homePlanWorkOrder } from '../../visit/home-plan-work-order';
import { CampaignFilter, CampaignLabels } from '../campaigns';
import { HogarService } from '../hogar.service';
import { homePlanEvent } from './home-plan-event';

/** Codes that tell an adviser which step of a plan change has failed. */
export const STEP_CODES: Readonly<Record<OrderStep, string>> = {
  inventory: 'PI-001',
  workOrder: 'WKO-001',
  sale: 'TEV-001',
};

export interface HomePlanOrder {
  product: SelectedProduct;
  /** Offer with what the customer has filled in; its confirmation shows it. */
  offer: SelectedOffer;
  filter: CampaignFilter;
  appointment: AppointmentData | null;
}

/** Orders another plan for a home. */
@Injectable({ providedIn: 'root' })
export class HomePlanOrderService {
  private readonly orders = inject(OrderService);
  private readonly externalService = inject(ExternalService);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly customerService = inject(CustomerService);
  private readonly hogarService = inject(HogarService);

  order({ product, offer, filter, appointment }: HomePlanOrder): Observable<OrderEnd> {
    const customer = this.customerService.selectedCustomer.current!;
    const isFibreMove = filter === 'fibra';
    Object.assign(offer, { line: product, appoitmentData: appointment });
    return this.orders
      .place({
        subject: String(offer.offeringId),
        // for a move to fibre the inventory was already loaded with the offer
        start: isFibreMove ? 'ready' : undefined,
        workOrder: offer.moreDetails?.needsScheduling
          ? (record) =>
              homePlanWorkOrder({ customer, product, record, offer, appointment, isFibreMove })
          : undefined,
        event: (record) => {
          offer.siteAddress = record.siteAddress;
          return homePlanEvent({
            record,
            customer,
            product,
            offer,
            fibreMove: isFibreMove ? (offer.productOfferMotor ?? []) : undefined,
          });
        },
        after: (orderCode) => [
          this.externalService.generateBlockOrderProvision(
            getRequestSaveOrderProvision({
              transactionType: 'MIGRATION',
              email: offer.formData?.email ?? '',
              orderCode,
              customer,
              product,
              offer,
            }),
          ),
        ],
        lookUp: lookUpFor(product, customer, 'MIGRATION'),
      })
      .pipe(
        tap((end) => {
          if (hasArrived(end))
            this.chosenOffers.setSelectedOfferUpselling({ ...offer, uniqueCode: end.code });
          else
            this.hogarService.tellFailure(filter, 'confirmacion', end.error, product, {
              producto: offer.productName,
              flujo: `completa ${CampaignLabels[filter]}`,
            });
        }),
      );
  }
}
