import { inject, Injectable } from '@angular/core';
import { SelectedProduct } from '../../core/products/product-records';
import { SessionEvents } from '../../core/session/session-events';
import { getScoringData, lineFields } from '../../orders/catalogue/catalogue-query';
import { OfferCatalogueRequest } from '../../orders/catalogue/offer-catalogue-request';
import { ScoringReply } from '../../orders/sale-replies';
import { asksEligible } from './exchange-switches';
import { PrepaidPlanCard } from './prepaid-plan';

/** Order that is sent with one tap. */
export interface OneClickOrder {
  plan: PrepaidPlanCard;
  /** Time at which its terms were accepted. */
  acceptedAt: string;
}

/** Builds the requests for the postpaid plans of a prepaid line, and passes the chosen plan to its form. */
@Injectable({ providedIn: 'root' })
export class PlanRecomendadoService {
  private oneClick: OneClickOrder | null = null;

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => (this.oneClick = null));
  }

  /** Request for the plans that fit the customer's score. */
  getRequestCaplMobil(product: SelectedProduct, score: ScoringReply): OfferCatalogueRequest {
    if (!score.scoring) throw new Error('There is no score.');
    const { productPS, subscriberCode, values } = product;
    return {
      originProductType: 'MOVIL',
      catalogType: 'MIGRATION',
      product: {
        mobiles: [
          {
            ...lineFields(product),
            typeRent: 'R',
            subscriberGroupValue: values?.codeGvs,
            productPriceWithTax: (Number(product.totalPriceWithTax) || 0).toFixed(1),
            productPS,
            subscriberCode,
            additionalData: [{ key: 'PlanProduct', value: 'Lusket' }],
          },
        ],
      },
      scoring: getScoringData(score),
      searchCustomer: { customerTypeTitle: 'Residencial', customerSubTypeTitle: 'Nuevo' },
      ...(!asksEligible(product) && {
        additionalData: [{ key: 'offerCatalogType', value: 'sugeridas' }],
      }),
    };
  }

  /** Request for the few plans that anybody can have. */
  getRequestCaplMobilAcotada({ identifier, productID }: SelectedProduct): OfferCatalogueRequest {
    return {
      originProductType: 'MOVIL',
      catalogType: 'CONTINGENT',
      product: { mobiles: [{ identifierNumber: identifier, productID }] },
      additionalData: [
        { key: 'offer_typeRent', value: 'R' },
        { key: 'offer_planProduct', value: 'Lusket' },
        { key: 'offer_price', value: '29.9, 35.9' },
      ],
    };
  }

  handOver(order: OneClickOrder): void {
    this.oneClick = order;
  }

  /** Returns the order only once: a form that is opened again must not order again. */
  takeOneClick(): OneClickOrder | null {
    const order = this.oneClick;
    this.oneClick = null;
    return order;
  }
}
