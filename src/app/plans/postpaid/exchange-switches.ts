import { inLima } from '../../core/dates';
import { SelectedProduct } from '../../core/products/product-records';

const DAYS = 60;

/** Finds a switch of the card that moves prepaid lines to postpaid. */
function elementOf({ widgets }: Pick<SelectedProduct, 'widgets'>, part: string) {
  const widget = widgets?.find(({ name }) => name === 'ServiceExchangePlanComponent');
  return widget?.elements?.find(({ elementName }) => elementName?.toUpperCase().includes(part));
}

/** Days that a line has to be old: 90 for "limite_prepost:90", 0 without a number, `DAYS` without the switch. */
export function minimumAge(product: Pick<SelectedProduct, 'widgets'>): number {
  const element = elementOf(product, 'LIMITE_PREPOST');
  if (!element?.elementState) return DAYS;
  return Number(element.elementName?.split(':').at(1)) || 0;
}

/** True when the catalogue decides by itself which offers fit. */
export const asksEligible = (product: Pick<SelectedProduct, 'widgets'>) =>
  !!elementOf(product, 'ELEGIBLES_FLOW')?.elementState;

/** Whole days since a local day; Infinity for a date that cannot be read. */
export function ageInDays(startDate: string | undefined, now = inLima()): number {
  const [year, month, day] = (startDate ?? '').split(/[-T ]/).map(Number);
  const start = new Date(year, month - 1, day).getTime();
  return Number.isNaN(start) ? Infinity : Math.floor((now.getTime() - start) / 86_400_000);
}
