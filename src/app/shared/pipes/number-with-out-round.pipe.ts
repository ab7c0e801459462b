import { Pipe, PipeTransform } from '@angular/core';

/** Cuts an amount to this many decimals, without rounding it: "1,234.50". */
@Pipe({ name: 'numberWithOutRound' })
export class NumberWithOutRoundPipe implements PipeTransform {
  transform(value: string | number, places: number): string {
    const amount = Number.parseFloat(String(value));
    if (Number.isNaN(amount)) return '';
    return amount.toLocaleString('es-PE', {
      minimumFractionDigits: places,
      maximumFractionDigits: places,
      roundingMode: 'trunc',
    });
  }
}
