import { Pipe, PipeTransform } from '@angular/core';
import { selectedProductTitle } from '../../core/products/product-labels';

@Pipe({ name: 'selectedProductTitle' })
export class SelectedProductTitlePipe implements PipeTransform {
  readonly transform = selectedProductTitle;
}
