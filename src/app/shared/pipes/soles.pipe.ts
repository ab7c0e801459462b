import { Pipe, PipeTransform } from '@angular/core';

const format = new Intl.NumberFormat('es-PE', { style: 'currency', currency: 'PEN' });

/** False for an amount that is missing or cannot be read: it must not count as zero. */
export const isAmount = (amount: number | string | null | undefined): boolean =>
  /\d/.test(String(amount)) && !Number.isNaN(Number(amount));

/** "S/ 1,234.50" */
export function inSoles(amount: number | string | null | undefined): string {
  const value = Number(amount);
  return format.format(Number.isNaN(value) ? 0 : value);
}

/** Used in place of Angular's pipes for numbers and money, which would make every start slower. */
@Pipe({ name: 'soles' })
export class SolesPipe implements PipeTransform {
  /** Empty for an unknown amount, which is not S/ 0.00. */
  transform(amount: number | string | null | undefined): string {
    return isAmount(amount) ? inSoles(amount) : '';
  }
}
