import { Pipe, PipeTransform } from '@angular/core';
import { inThrees } from '../../core/products/product-labels';

/** "987 654 321" */
@Pipe({ name: 'cellphone' })
export class CellphonePipe implements PipeTransform {
  transform(line: string | number | null | undefined): string {
    return inThrees(String(line ?? ''));
  }
}
