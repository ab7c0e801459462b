import { inject, Injectable } from '@angular/core';
import { map, Observable, retry, switchMap } from 'rxjs';
import { SelectedProduct } from '../../core/products/product-records';
import { isBundleProduct } from '../../core/products/product-types';
import { addOnRestrictionRequest } from '../../orders/add-on-restrictions';
import { EmailService } from '../../orders/after-sale/email.service';
import { mailedOffer, purchaseEmail } from '../../orders/after-sale/purchase-email';
import { TypificationService } from '../../orders/after-sale/typification.service';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { bundleQuery, homeQuery } from '../../orders/catalogue/catalogue-query';
import { CatalogueService } from '../../orders/catalogue/catalogue.service';
import { networkFacts } from '../../orders/catalogue/network-facts';
import { findInventoryProduct } from '../../orders/event/inventory-product';
import { getSalesAction } from '../../orders/event/sales-action';
import { customerTypePairs, salesEvent } from '../../orders/event/sales-event';
import { ExternalService } from '../../orders/external.service';
import { OrderEnd, OrderService } from '../../orders/order.service';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { PreSaleService } from '../../orders/pre-sale/pre-sale.service';
import { InventoryProduct } from '../../orders/sale-replies';
import { getRequestSaveOrderProvision } from '../../orders/sale-requests';
import { CallsRequest, callsRequestRecord } from './calls-request';

const CATALOGUE = 'OUTCALLS';

/** Facts with which a subscription is ordered. */
interface Prepared {
  request: CallsRequest & { line: SelectedProduct };
  found: PreSaleResults;
  offer: CatalogueOffer;
}

/** Subscribes a home service to the detail of its calls: an add-on that is bought. */
@Injectable({ providedIn: 'root' })
export class CallSubscriptionService {
  private readonly externalService = inject(ExternalService);
  private readonly preSale = inject(PreSaleService);
  private readonly catalogue = inject(CatalogueService);
  private readonly orders = inject(OrderService);
  private readonly typification = inject(TypificationService);
  private readonly emailService = inject(EmailService);

  /** Asks for all that the order needs, without touching a purchase that is under way in the store. */
  prepare(request: Prepared['request']): Observable<Prepared> {
    const { customer, line: product, openedAt } = request;
    return this.inventory(request).pipe(
      switchMap((responsePI) =>
        this.preSale
          .run('callRecords', { openedAt })
          .pipe(map(({ results }) => ({ ...results, responsePI }))),
      ),
      switchMap((found) => {
        const question = { product, customer, results: found };
        const asked = { catalogType: CATALOGUE };
        const query = isBundleProduct(product)
          ? bundleQuery(question, asked)
          : homeQuery(question, asked);
        return this.catalogue.ask(query).pipe(
          map(({ offerList: [offer] }) => {
            if (!offer) throw new Error('The subscription is not offered.');
            return { request, found, offer };
          }),
        );
      }),
    );
  }

  order({ request, found, offer }: Prepared): Observable<OrderEnd> {
    const { customer, line: product, email, openedAt } = request;
    const availability = found.responseServiceAvailability;
    return this.orders.place({
      subject: CATALOGUE,
      found,
      event: () =>
        salesEvent(
          {
            createdAt: openedAt.toISOString(),
            isTechnologyChanged:
              networkFacts(availability, { stopsEarly: true }).networkTechnology !==
              product.internetTechnology,
            services: [
              {
                name: isBundleProduct(product) ? 'LINEA FIJA' : '',
                action: getSalesAction('SVA'),
                product: findInventoryProduct(found.responsePI, product.values?.id),
                offerings: [offer.offering],
                serviceAvailability: availability,
                isAddOn: true,
              },
            ],
            more: customerTypePairs(found.customerInformation),
          },
          { salesId: found.salesID, customer, product },
        ),
      after: (code) => [
        this.externalService.generateBlockOrderProvision(
          getRequestSaveOrderProvision({
            transactionType: CATALOGUE,
            email,
            orderCode: code,
            customer,
            product,
            offer,
          }),
        ),
        // this record stops a second request
        this.typification.generateTipificVisor(callsRequestRecord(request), 'tell').pipe(retry(1)),
        this.emailService.generateEmail(
          purchaseEmail({ email, customer, product, code, ...mailedOffer(offer) }),
        ),
      ],
      lookUp: { restrictions: addOnRestrictionRequest(product, customer, CATALOGUE) },
    });
  }

  /** Loads the customer's products. It fails when the service has no place: the next look-ups need one. */
  private inventory({ customer, line }: Prepared['request']): Observable<InventoryProduct[]> {
    const { documentType, documentNumber } = customer;
    return this.externalService.getProductInventory({ documentType, documentNumber }).pipe(
      map((reply) => {
        const inventory = JSON.parse(reply?.piJsonResp ?? '') as InventoryProduct[];
        const place = findInventoryProduct(inventory, line.values?.id)?.['place'];
        if (!(place as { id?: string }[] | undefined)?.[0]?.id)
          throw new Error('The inventory has no place for this service.');
        return inventory;
      }),
    );
  }
}
