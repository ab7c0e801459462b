import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { ProductTypes } from '../../core/products/product-types';
import type { DeepLinkPage } from '../../shared/deep-link/deep-link.page';
import { ProductService } from '../../core/products/product.service';

const { POSTPAGO, POSTPAGO_JX } = ProductTypes;

const isPostpaid = ({ productID }: { productID: number }) =>
  productID === POSTPAGO || productID === POSTPAGO_JX;

/** Opens the plans of a postpaid line, for a customer who wants to pay less. */
export function openSmallerPlans(link: DeepLinkPage): void {
  const product = inject(ProductService).selectedProduct.current!;
  if (!isPostpaid(product)) return void link.refuse(isPostpaid);
  const page = '/intranet/store/store-upselling-mobile/down';
  void inject(Router).navigateByUrl(page, { replaceUrl: true });
}
