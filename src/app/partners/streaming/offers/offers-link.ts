import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { ContractedProduct } from '../../../core/products/product-records';
import { ProductService } from '../../../core/products/product.service';
import type { DeepLinkPage } from '../../../shared/deep-link/deep-link.page';
import { getTypeOfProduct } from '../streaming-line';

/** Link to the offers, which asks for the home while a line is selected. */
export const OFFERS_LINK = '/intranet/deeplink/zunfo';

export const canBuy = (product: ContractedProduct) =>
  !!getTypeOfProduct(product) && !!product.values?.placeInstallID;

/** Opens the streaming offers. They are sold to an address, which mobile lines lack. */
export function openStreamingOffers(link: DeepLinkPage): void {
  const { selectedProduct, contractedProducts } = inject(ProductService);
  const product = selectedProduct.current!;
  const isSold = getTypeOfProduct(product) && product.placeInstallID;
  // the suspension of a line does not matter to a home beside it
  if (!isSold && (!product.isSuspend || contractedProducts.current?.some(canBuy)))
    return void link.refuse(canBuy);
  const page = '/intranet/validation-redirect/zunfo'; // tells of a suspension first
  void inject(Router).navigateByUrl(page, { replaceUrl: true });
}
