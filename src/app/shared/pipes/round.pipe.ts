import { Pipe, PipeTransform } from '@angular/core';

/** A number with one decimal. */
@Pipe({ name: 'round' })
export class RoundPipe implements PipeTransform {
  transform(value: number): string {
    return value.toFixed(1);
  }
}
