import { Pipe, PipeTransform } from '@angular/core';
import { DescribedProduct, ProductDescriptor } from '../../core/products/product-descriptor';

@Pipe({ name: 'productIdentifier' })
export class ProductIdentifierPipe implements PipeTransform {
  transform(product: DescribedProduct | null | undefined): string {
    return new ProductDescriptor(product).getIdentifierWithPrefixStr();
  }
}
