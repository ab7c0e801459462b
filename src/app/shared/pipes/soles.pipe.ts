import { Pipe, PipeTransform } from '@angular/core';

const soles = new Intl.NumberFormat('es-PE', { style: 'currency', currency: 'PEN' });

/** "S/ 1,234.50". Angular's own pipes for numbers, money and dates would make every start slower. */
@Pipe({ name: 'soles' })
export class SolesPipe implements PipeTransform {
  transform(amount: number | string | null | undefined): string {
    const value = Number(amount);
    return soles.format(Number.isNaN(value) ? 0 : value);
  }
}
