import { SalesPair } from '../../orders/event/sales-event';
import { SummaryRequest } from '../request-records.service';

/** Why a customer goes, as the order of it says. */
export const reasonPairs = ({ reason }: SummaryRequest): SalesPair[] => [
  { key: 'reasonCodeRetencion', value: reason.motiveid },
  { key: 'reasonTextRetencion', value: reason.motivo },
];
