import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { ProductService } from '../../core/products/product.service';
import { STREAMING_PLATFORM } from './streaming-offer';

/** Returns the function that opens the form to cancel the line's streaming add-on; null when the inventory has none. */
export function addOnCancellation(): (() => void) | null {
  const router = inject(Router);
  const addOn = inject(ProductService).selectedProduct.current?.svaExternals.find(
    ({ plataforma }) => plataforma === STREAMING_PLATFORM,
  );
  if (!addOn) return null;
  const form = ['/extranet/assistance-request-add-on-cancellation'];
  return () => void router.navigate(form, { queryParams: { name: addOn.nameofSVA } });
}
