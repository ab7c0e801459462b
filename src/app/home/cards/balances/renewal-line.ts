import { formatShortDate } from '../../../core/date-formats';
import { inLima, localDay } from '../../../core/dates';
import { ContractedProduct } from '../../../core/products/product-records';
import { isPrepaidProduct } from '../../../core/products/product-types';

const DAY = 86_400_000;

/** Days from today in Lima to the day that `formatShortDate` writes: 0 on that day, whatever the hour. */
const daysUntil = (date: string) =>
  Math.floor((Date.parse(date) - Date.parse(localDay(inLima()))) / DAY);

/**
 * Text with the day on which the allowances of a plan are renewed. Empty for lines without a plan, and after that day:
 * the app does not know the next one until it asks again.
 */
export function renewalLine(product: ContractedProduct): string {
  const { renovationDate: date } = product;
  if (!date || isPrepaidProduct(product)) return '';
  const days = daysUntil(date);
  return days < 0 ? '' : `Se renuevan el ${formatShortDate(date)} - ${days} dias`;
}
