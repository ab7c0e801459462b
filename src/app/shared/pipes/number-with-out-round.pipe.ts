import { Pipe, PipeTransform } from '@angular/core';

/** An amount cut, never rounded, to so many decimals. */
@Pipe({ name: 'numberWithOutRound' })
export class NumberWithOutRoundPipe implements PipeTransform {
  transform(value: string | number, places: number): string {
    const [, whole, decimals = ''] = /^(-?\d+)(?:\.(\d*))?/.exec(String(value)) ?? [];
    return whole ? `${whole}.${decimals.slice(0, places).padEnd(places, '0')}` : '';
  }
}
