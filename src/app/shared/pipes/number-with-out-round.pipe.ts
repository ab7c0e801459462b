import { Pipe, PipeTransform } from '@angular/core';

/** An amount cut, never rounded, to so many decimals: "1,234.50". */
@Pipe({ name: 'numberWithOutRound' })
export class NumberWithOutRoundPipe implements PipeTransform {
  transform(value: string | number, places: number): string {
    const [, whole, decimals = ''] = /^(-?\d+)(?:\.(\d*))?/.exec(String(value)) ?? [];
    if (!whole) return '';
    const cut = Number(`${whole}.${decimals.slice(0, places)}`);
    return cut.toLocaleString('es-PE', { minimumFractionDigits: places });
  }
}
