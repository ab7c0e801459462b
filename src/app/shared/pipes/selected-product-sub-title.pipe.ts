import { Pipe, PipeTransform } from '@angular/core';
import { selectedProductSubTitle } from '../../core/products/product-labels';

@Pipe({ name: 'selectedProductSubTitle' })
export class SelectedProductSubTitlePipe implements PipeTransform {
  readonly transform = selectedProductSubTitle;
}
