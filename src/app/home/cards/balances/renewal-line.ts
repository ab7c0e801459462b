import { daysUntil, formatShortDate } from '../../../core/dates';
import { ContractedProduct } from '../../../core/products/product-records';
import { isPrepaidProduct } from '../../../core/products/product-types';

/** When the allowances of a plan begin anew; lines without a plan have no such day. */
export function renewalLine(product: ContractedProduct): string {
  const { renovationDate: date } = product;
  if (!date || isPrepaidProduct(product)) return '';
  return `Se renuevan el ${formatShortDate(date)} - ${daysUntil(date)} dias`;
}
