import { SalesPair } from '../../orders/event/sales-event';
import { SummaryRequest } from '../request-records.service';

/** Reason for a request, in the form that orders have. */
export const reasonPairs = ({ reason }: SummaryRequest): SalesPair[] => [
  { key: 'reasonCodeRetencion', value: reason.motiveid },
  { key: 'reasonTextRetencion', value: reason.motivo },
];
