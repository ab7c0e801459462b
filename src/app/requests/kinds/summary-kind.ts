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

/** Everything that a kind of request says for itself, which is summed up before it is filed. */
export interface SummaryKind {
  /** Name in a sentence, after "tu". */
  name: string;
  /** Note below what the customer agrees to. */
  note: string;
  /** Text beside the box that is ticked. */
  consent: string;
  rows: (request: SummaryRequest, today: Date) => SummaryRow[];
  /** True when an adviser may have a better idea. */
  hasOffer?: (request: SummaryRequest) => boolean;

  filing: {
    spinner: { headerTitle: string; text: string };
    /** Stopper that the next request shows while this one is under way: see `ends/stoppers.ts`. */
    stopper: string;
    /** True when its error page knows how much of the service it was for. */
    hasScope: boolean;
    /** True when a request that has not been sent can be tried again on the summary. */
    staysUnsent: boolean;
  };
  /** Sale of the request. Without it, or for a product that does not fit, the operator gets a record. */
  sold?: {
    fits: (product: SelectedProduct) => boolean;
    sale: (sale: RequestSale) => RequestSaleParts;
    /** Facts for the record that keeps another request back. */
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
    /** Reports the confirmation, where the line's own page does not. */
    confirmed?: (
      request: SummaryRequest,
      analytics: RequestAnalyticsService,
      uniqueCode: string,
    ) => void;
  };
}
