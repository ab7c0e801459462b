import { Pipe, PipeTransform } from '@angular/core';

/** An amount cut, never rounded, to so many decimals: "1,234.50". */
@Pipe({ name: 'numberWithOutRound' })
export class NumberWithOutRoundPipe implements PipeTransform {
  transform(value: string | number, places: number): string {
    const [, whole, decimals = ''] = /^(-?\d+)(?:\.(\d*))?/.exec(String(value)) ?? [];
    if (!whole) return '';
    const inThousands = whole.replace(/\B(?=(\d{3})+$)/g, ',');
    return `${inThousands}.${decimals.slice(0, places).padEnd(places, '0')}`;
  }
}
