import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { MainRoutes } from '../core/constants/main-routes';
import { ContractedProduct, SelectedProduct } from '../core/products/product-records';
import { isBundleProduct } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';

/** Part of the bundle: one of its mobile lines, counted from 0, or the services at home. */
export function bundlePart(
  bundle: SelectedProduct | null,
  type?: string | null,
  index?: string | null,
): ContractedProduct | undefined {
  if (!bundle || !isBundleProduct(bundle)) return undefined;
  return type === 'mobile' ? bundle.phonesList?.[Number(index)] : bundle.productInfo?.[0];
}

/** Guards pages about a part of the bundle: when the selected product has no such part, the home opens instead. */
export const bundlePartGuard: CanActivateFn = ({ paramMap }) => {
  const bundle = inject(ProductService).selectedProduct.current;
  return (
    !!bundlePart(bundle, paramMap.get('type'), paramMap.get('index')) ||
    inject(Router).createUrlTree([MainRoutes.home])
  );
};
