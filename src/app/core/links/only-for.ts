import { inject, Injector } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { ContractedProduct } from '../products/product-records';
import { ProductService } from '../products/product.service';

export type Fits = (product: ContractedProduct) => boolean;

/**
 * Opens a link only for a product that `fits`: links reach every customer. While another product is selected, the home
 * opens instead, and the customer can pick one that fits there, or reads that there is none.
 */
export const onlyFor =
  (fits: Fits, { orNone = false } = {}): CanActivateFn =>
  async (_, { url }) => {
    const injector = inject(Injector);
    const products = inject(ProductService);
    const product = products.selectedProduct.current;
    if (!product || fits(product) || (orNone && !products.mayHave(fits))) return true;
    const { QprChangeProductService } = await import('../companion/qpr-change-product.service');
    void injector.get(QprChangeProductService).askForOther(url, fits);
    return false;
  };

/** The same for a page that itself has an answer for customers without such a product. */
export const firstFor = (fits: Fits): CanActivateFn => onlyFor(fits, { orNone: true });
