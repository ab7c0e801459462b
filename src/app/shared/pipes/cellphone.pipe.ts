import { Pipe, PipeTransform } from '@angular/core';

/** "987 654 321"; what follows the ninth digit stays with the last group. */
@Pipe({ name: 'cellphone' })
export class CellphonePipe implements PipeTransform {
  transform(line: string | number): string {
    const text = String(line);
    return `${text.slice(0, 3)} ${text.slice(3, 6)} ${text.slice(6)}`;
  }
}
