import { inject } from '@angular/core';
import { MainRoutes } from '../../core/constants/main-routes';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { DATA_USE } from '../addresses';

/** Page to which back leads from the chart: the list of lines for a bundle, otherwise the assistance. */
export const backFromDataUse = () =>
  isBundleProduct(inject(ProductService).selectedProduct.current)
    ? `${DATA_USE}/phone-list`
    : MainRoutes.assistance;
