import { daysUntil, formatShortDate } from '../../../core/dates';
import { ContractedProduct } from '../../../core/products/product-records';
import { isPrepaidProduct } from '../../../core/products/product-types';

/**
 * When the allowances of a plan begin anew. Lines without a plan have no such day, and of the next one an app
 * that has stood open knows nothing.
 */
export function renewalLine(product: ContractedProduct): string {
  const { renovationDate: date } = product;
  if (!date || isPrepaidProduct(product)) return '';
  const days = daysUntil(date);
  return days < 0 ? '' : `Se renuevan el ${formatShortDate(date)} - ${days} dias`;
}
