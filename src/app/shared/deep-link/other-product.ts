import { inject } from '@angular/core';
import { QprChangeProductService } from '../../core/companion/qpr-change-product.service';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import { selectedProductSubTitle, selectedProductTitle } from '../../core/products/product-labels';
import { ContractedProduct } from '../../core/products/product-records';
import { isSameProduct, ProductService } from '../../core/products/product.service';
import { isSignedInByNumber } from '../../core/session/by-number';
import { StorageService } from '../../core/storage/storage.service';

/** Role with which the question closes when the customer has picked a product. */
export const PICKED = 'picked';

/**
 * Says that a link is not for the selected product. The customer can follow it with another product that `fits`, which is
 * then selected.
 */
export async function askForOther(
  link: string,
  fits: (product: ContractedProduct) => boolean,
): Promise<void> {
  const links = inject(QprChangeProductService);
  const { selectedProduct, contractedProducts } = inject(ProductService);
  const products = contractedProducts.current ?? [];
  const others = products.filter(
    (product) => !isSameProduct(product, selectedProduct.current) && fits(product),
  );
  const header = others.length
    ? 'Esta opción es para otro de tus servicios'
    : `Esta opción no está disponible para ${products.length > 1 ? 'tus servicios' : 'tu servicio'}`;
  await inject(ModalOpenerService).ask({
    header,
    message: others.length
      ? '¿Con cuál quieres continuar?'
      : isSignedInByNumber(inject(StorageService))
        ? 'Si es para otro de tus servicios, ingresa por la opción “Todos mis productos”'
        : undefined,
    buttons: [
      ...others.map((product) => ({
        text: `${selectedProductSubTitle(product)} ${selectedProductTitle(product)}`,
        role: PICKED,
        handler: () => void links.analyzeChange(link, product),
      })),
      { text: others.length ? 'Ahora no' : 'Entiendo', role: 'cancel' },
    ],
  });
}
