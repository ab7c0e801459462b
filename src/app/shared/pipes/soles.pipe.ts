import { Pipe, PipeTransform } from '@angular/core';

const format = new Intl.NumberFormat('es-PE', { style: 'currency', currency: 'PEN' });

/** An amount that nobody can read is not paid for nothing. */
export const isAmount = (amount: number | string | null | undefined): boolean =>
  /\d/.test(String(amount)) && !Number.isNaN(Number(amount));

/** "S/ 1,234.50" */
export function inSoles(amount: number | string | null | undefined): string {
  const value = Number(amount);
  return format.format(Number.isNaN(value) ? 0 : value);
}

/** Angular's own pipes for numbers, money and dates would make every start slower. */
@Pipe({ name: 'soles' })
export class SolesPipe implements PipeTransform {
  /** Nothing for an amount that nobody knows: it is not S/ 0.00. */
  transform(amount: number | string | null | undefined): string {
    return isAmount(amount) ? inSoles(amount) : '';
  }
}
