import { inject } from '@angular/core';
import { MainRoutes } from '../../core/constants/main-routes';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { DATA_USE } from '../addresses';

/** Page to which back leads: a bundle's lines stand in a list between their data use and the assistance. */
export const backFromDataUse = () =>
  isBundleProduct(inject(ProductService).selectedProduct.current)
    ? `${DATA_USE}/phone-list`
    : MainRoutes.assistance;
