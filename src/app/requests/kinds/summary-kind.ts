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

/** What the order of a request says, beside what every one does. */
export interface RequestSaleParts {
  isTechnologyChanged: boolean;
  more?: SalesPair[];
  service: (line: LineKind) => Omit<SoldService, 'name' | 'product'>;
}

/** All that a request says for itself which is summed up before it is filed. */
export interface SummaryKind {
  /** As a sentence calls it: "tu …". */
  name: string;
  /** Below what the customer agrees to. */
  note: string;
  /** What is ticked. */
  consent: string;
  rows: (request: SummaryRequest, today: Date) => SummaryRow[];
  /** An adviser may have a better idea. */
  hasOffer?: (request: SummaryRequest) => boolean;

  filing: {
    spinner: { headerTitle: string; text: string };
    /** What the next one reads while this one is under way: see `ends/stoppers.ts`. */
    stopper: string;
    /** Its error page knows how much of the service it was for. */
    hasScope: boolean;
    /** What has not been sent can be tried again on the summary. */
    staysUnsent: boolean;
  };
  /** Without it, or for another product, the operator gets a record. */
  sold?: {
    fits: (product: SelectedProduct) => boolean;
    sale: (sale: RequestSale) => RequestSaleParts;
    /** For the record that keeps another one back. */
    blocks: (request: SummaryRequest) => { email: string; dates?: DateRange };
  };

  /** The end, with bold words. */
  confirmation: (request: SummaryRequest) => string[];

  /** What analytics learn. */
  events: {
    viewed: (request: SummaryRequest, analytics: RequestAnalyticsService) => void;
    ticked?: (
      request: SummaryRequest,
      analytics: RequestAnalyticsService,
      isTicked: boolean,
    ) => void;
    sent: (request: SummaryRequest, analytics: RequestAnalyticsService) => void;
    /** Where the line's own page does not tell it. */
    confirmed?: (
      request: SummaryRequest,
      analytics: RequestAnalyticsService,
      uniqueCode: string,
    ) => void;
  };
}
