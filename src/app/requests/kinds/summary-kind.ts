import { CustomerModel } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { LineKind } from '../../orders/event/sales-action';
import { SalesPair, SoldService } from '../../orders/event/sales-event';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { DateRange } from '../calendar/suspension-range';
import { RequestAnalyticsService } from '../request-analytics.service';
import { SummaryRequest } from '../request-records.service';

export interface SummaryRow {
  label: string;
  value: string;
}

export interface RequestSale {
  request: SummaryRequest;
  customer: CustomerModel;
  record: PreSaleResults;
}

/** Parts of an order that differ by the kind of request. */
export interface RequestSaleParts {
  isTechnologyChanged: boolean;
  more?: SalesPair[];
  service: (line: LineKind) => Omit<SoldService, 'name' | 'product'>;
}

/** Texts, rules and reports of a kind of request that has a summary. */
export interface SummaryKind {
  /** Name in a sentence, after "tu". */
  name: string;
  /** Note below the rows. */
  note: string;
  /** Text of the checkbox. */
  consent: string;
  rows: (request: SummaryRequest, today: Date) => SummaryRow[];
  /** True when the summary also offers an adviser. */
  hasOffer?: (request: SummaryRequest) => boolean;

  filing: {
    spinner: { headerTitle: string; text: string };
    /** Stopper that the next request shows while this one is under way: see `ends/stoppers.ts`. */
    stopper: string;
    /** True when the address of the error page has the scope, too. */
    hasScope: boolean;
    /** True when a request that has not been sent can be tried again on the summary. */
    staysUnsent: boolean;
  };
  /** How the request is sent as a sale. Without `sold`, or where the product does not fit, it is sent as a record. */
  sold?: {
    fits: (product: SelectedProduct) => boolean;
    sale: (sale: RequestSale) => RequestSaleParts;
    /** Facts for the record that stops a second request while this one is under way. */
    blocks: (request: SummaryRequest) => { email: string; dates?: DateRange };
  };

  /** Text of the confirmation, with bold words. */
  confirmation: (request: SummaryRequest) => string[];

  /** Reports to analytics, by moment. */
  events: {
    viewed: (request: SummaryRequest, analytics: RequestAnalyticsService) => void;
    ticked?: (
      request: SummaryRequest,
      analytics: RequestAnalyticsService,
      isTicked: boolean,
    ) => void;
    sent: (request: SummaryRequest, analytics: RequestAnalyticsService) => void;
    /** Reports the confirmation. Requests of the form for lines have none: their page reports itself. */
    confirmed?: (
      request: SummaryRequest,
      analytics: RequestAnalyticsService,
      uniqueCode: string,
    ) => void;
  };
}
