import { parseLocal } from '../core/dates';
import { countDays, DateRange } from './calendar/suspension-range';
import { SummaryRequest } from './request-records.service';

/** A stored day; what stands behind it is midnight, on another clock. */
const dayOf = (moment: string | undefined) => parseLocal((moment ?? '').slice(0, 10));

/** From the first suspended day to the day on which the service comes back. */
export function suspensionOf({ record }: SummaryRequest): DateRange & { days: number } {
  const range = { from: dayOf(record.initSuspensionDate), to: dayOf(record.endSuspensionDate) };
  return { ...range, days: countDays(range) - 1 };
}

/** What analytics learn of a suspension on each of its pages. */
export function suspensionEvents(request: SummaryRequest) {
  const periodo = request.type !== 'cancellation' ? `${suspensionOf(request).days} dias` : '';
  return { periodo, dimensions: { dimension11: periodo, dimension14: request.reason.motivo } };
}
