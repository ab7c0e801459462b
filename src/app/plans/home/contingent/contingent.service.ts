import { inject, Injectable } from '@angular/core';
import { delay, map, Observable, of, switchMap } from 'rxjs';
import { catchUnhandled } from '../../../core/api/catch-unhandled';
import { CustomerService } from '../../../core/customer/customer.service';
import { whilePicked } from '../../../core/last-pick';
import { SelectedProduct } from '../../../core/products/product-records';
import { ProductService } from '../../../core/products/product.service';
import { RestrictionsReply } from '../../../core/restrictions/restrictions';
import { ValidationRequestsService } from '../../../core/restrictions/validation-requests.service';
import { CatalogueOffer } from '../../../orders/catalogue/catalogue-offer';
import { CatalogueService } from '../../../orders/catalogue/catalogue.service';
import { hasPlanPrice } from '../../../orders/catalogue/has-price';
import { shapePlan } from '../../../orders/catalogue/shape-offer';
import { ExternalService } from '../../../orders/external.service';
import { OrderEnd, OrderService } from '../../../orders/order.service';
import { lookUpFor } from '../../../orders/look-up';
import { getOriginProductType } from '../../../orders/sale-requests';
import { keyOfComponents } from '../list/segments';

/** Milliseconds before a request's code shows, so that the customer sees that something was sent. */
const CODE_DELAY = 1500;

/** Finds and requests the one plan that a home may ask for when its own offers cannot be loaded. */
@Injectable({ providedIn: 'root' })
export class ContingentService {
  private readonly catalogue = inject(CatalogueService);
  private readonly externalService = inject(ExternalService);
  private readonly orders = inject(OrderService);
  private readonly validation = inject(ValidationRequestsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  /** Finds orders that are under way for the home: no other plan can be asked for meanwhile. */
  underWay(product: SelectedProduct): Observable<RestrictionsReply> {
    const customer = this.customerService.selectedCustomer.current!;
    const { restrictions } = lookUpFor(product, customer, 'MIGRATION');
    return this.validation.validateAzureRestrictions(restrictions).pipe(
      catchUnhandled(() => of({})), // the customer comes here because back ends fail
      whilePicked(this.productService.picked$),
    );
  }

  /** Loads the plan; null where there is none. */
  offer(product: SelectedProduct): Observable<CatalogueOffer | null> {
    const { documentType, documentNumber } = this.customerService.selectedCustomer.current!;
    const { identifier: identifierNumber, productID, totalPriceWithTax, typeRent } = product;
    return this.catalogue
      .ask({
        documentType,
        documentNumber,
        originProductType: getOriginProductType(product),
        catalogType: 'CONTINGENT',
        product: { fija: { identifierNumber, productID } },
        additionalData: [
          { key: 'currentPrice', value: String(totalPriceWithTax) },
          { key: 'offer_typeRent', value: typeRent },
          { key: 'limit', value: '1' },
        ],
      })
      .pipe(
        map(({ offerList: [offer] }) => {
          if (!offer || !hasPlanPrice(offer)) return null;
          shapePlan(offer).keyOfferMap = keyOfComponents(offer.components);
          return offer;
        }),
        whilePicked(this.productService.picked$),
      );
  }

  /** Asks for the plan. An adviser calls, and completes the change. */
  request(
    product: SelectedProduct,
    offer: CatalogueOffer,
    contact: { phone: string; email: string },
  ): Observable<OrderEnd> {
    const customer = this.customerService.selectedCustomer.current!;
    const { name, originSystem } = product.values ?? {};
    return this.orders
      .send({
        subject: String(offer.offeringId),
        call: () =>
          this.externalService.getProvisionContingent({
            transactionType: 'MIGRATION',
            offerType: 'CAPL',
            originProductType: 'HOGAR',
            internalIdentifier: product.productID,
            customer: {
              nationalIdType: customer.documentType,
              nationalId: customer.documentNumber,
              ...contact,
            },
            product: { name, originSystem },
            productOffering: { id: offer.offeringId, name: offer.productName, gradeType: 'UP' },
            additionalData: [{ key: 'Consentimiento de compartir datos', value: 'SI' }],
          }),
        lookUp: lookUpFor(product, customer, 'MIGRATION'),
      })
      .pipe(switchMap((end) => (end.as === 'taken' ? of(end).pipe(delay(CODE_DELAY)) : of(end))));
  }
}
