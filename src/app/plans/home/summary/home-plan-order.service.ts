import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { CustomerService } from '../../../core/customer/customer.service';
import { ProductService } from '../../../core/products/product.service';
import { buildRestrictionRequest } from '../../../core/restrictions/restrictions';
import { StorageService } from '../../../core/storage/storage.service';
import { offeringOf, offeringsOf } from '../../../orders/catalogue/offering';
import { SelectedOffer } from '../../../orders/catalogue/selected-offer';
import { ChosenOffersService } from '../../../orders/chosen-offers.service';
import { homePlanEvent } from '../../../orders/event/home-plan-event';
import { ExternalService } from '../../../orders/external.service';
import { OrderEnd, OrderService, OrderStep } from '../../../orders/order.service';
import { CatalogueReply } from '../../../orders/sale-replies';
import { getRequestSaveOrderProvision } from '../../../orders/sale-requests';
import {
  AppointmentData,
  homePlanWorkOrder,
} from '../../../orders/work-order/home-plan-work-order';
import { campaignErrorEvent } from '../campaign-events';
import { CampaignFilter, CampaignLabels } from '../campaigns';
import { HogarService } from '../hogar.service';

/** What an adviser is told of a plan change that has failed. */
export const STEP_CODES: Readonly<Record<OrderStep, string>> = {
  inventory: 'PI-001',
  workOrder: 'WKO-001',
  sale: 'TEV-001',
};

/** Orders another plan for a home. */
@Injectable({ providedIn: 'root' })
export class HomePlanOrderService {
  private readonly orders = inject(OrderService);
  private readonly externalService = inject(ExternalService);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly customerService = inject(CustomerService);
  private readonly productService = inject(ProductService);
  private readonly storage = inject(StorageService);
  private readonly hogarService = inject(HogarService);

  /** The offer carries what the customer has filled in; its confirmation shows it. */
  order(
    offer: SelectedOffer,
    filter: CampaignFilter,
    appointment: AppointmentData | null,
  ): Observable<OrderEnd> {
    const customer = this.customerService.selectedCustomer.current!;
    const product = this.productService.selectedProduct.current!;
    const isFibreMove = filter === 'fibra';
    offer.appoitmentData = appointment;
    return this.orders
      .place({
        // a move to fibre has looked at the inventory before it was offered
        start: isFibreMove ? 'held' : undefined,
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
            offering: offeringOf(this.storage, { home: offer }),
            smallerOffering: offeringsOf(
              this.storage.getJsonData<CatalogueReply>('offerDownMovil'),
            )[0],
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
        lookUp: {
          restrictions: buildRestrictionRequest(product, customer, 'MIGRATION'),
          isIt: ({ type }) => type === 3,
        },
      })
      .pipe(
        tap((end) => {
          if (end.as === 'taken')
            this.chosenOffers.setSelectedOfferUpselling({ ...offer, uniqueCode: end.code });
          else if (!(end.as === 'unanswered' && end.inFlight))
            this.reportFailure(end.error, offer, filter);
        }),
      );
  }

  private reportFailure(error: unknown, offer: SelectedOffer, filter: CampaignFilter): void {
    const product = this.productService.selectedProduct.current;
    const event = campaignErrorEvent(filter, 'confirmacion');
    if (isHandled(error) || !event || !product) return;
    const body = error instanceof HttpErrorResponse ? (error.error as unknown) : null;
    const { exceptionText } = (body ?? {}) as { exceptionText?: string };
    const customer = this.customerService.selectedCustomer.current;
    this.hogarService.setFirebaseHogarDimensions(event, product, customer, {
      cf_origen: product.totalPriceWithTax,
      tecnologia_origen: product.internetTechnology,
      error_descripcion: exceptionText?.slice(0, 100),
      producto: offer.productName,
      flujo: `completa ${CampaignLabels[filter]}`,
    });
  }
}
