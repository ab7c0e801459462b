import { Pipe, PipeTransform } from '@angular/core';

const format = new Intl.NumberFormat('es-PE', { style: 'currency', currency: 'PEN' });

/** "S/ 1,234.50" */
export function inSoles(amount: number | string | null | undefined): string {
  const value = Number(amount);
  return format.format(Number.isNaN(value) ? 0 : value);
}

/** Angular's own pipes for numbers, money and dates would make every start slower. */
@Pipe({ name: 'soles' })
export class SolesPipe implements PipeTransform {
  transform = inSoles;
}
