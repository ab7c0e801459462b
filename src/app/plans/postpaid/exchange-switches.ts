import { inLima } from '../../core/dates';
import { SelectedProduct } from '../../core/products/product-records';

const DAYS = 60;

/** Switch of the card that moves prepaid lines to postpaid, by a part of its name. */
function elementOf({ widgets }: Pick<SelectedProduct, 'widgets'>, part: string) {
  const widget = widgets?.find(({ name }) => name === 'ServiceExchangePlanComponent');
  return widget?.elements?.find(({ elementName }) => elementName?.toUpperCase().includes(part));
}

/** Days that a line has to be old: "limite_prepost:90". Without a number it may be of any age. */
export function minimumAge(product: Pick<SelectedProduct, 'widgets'>): number {
  const element = elementOf(product, 'LIMITE_PREPOST');
  if (!element?.elementState) return DAYS;
  return Number(element.elementName?.split(':').at(1)) || 0;
}

/** True when the catalogue decides by itself which offers fit. */
export const asksEligible = (product: Pick<SelectedProduct, 'widgets'>) =>
  !!elementOf(product, 'ELEGIBLES_FLOW')?.elementState;

/** Counts whole days since a local day; a date that cannot be read holds nobody up. */
export function ageInDays(startDate: string | undefined, now = inLima()): number {
  const [year, month, day] = (startDate ?? '').split(/[-T ]/).map(Number);
  const start = new Date(year, month - 1, day).getTime();
  return Number.isNaN(start) ? Infinity : Math.floor((now.getTime() - start) / 86_400_000);
}
