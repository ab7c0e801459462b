import { computed, inject, Signal } from '@angular/core';
import { Router } from '@angular/router';
import { ProductService } from '../../core/products/product.service';
import { STREAMING_PLATFORM, StreamingOffer } from './streaming-offer';

/**
 * Function that opens the form to cancel the service of an offer; null while the inventory does not have that service.
 * Beside a paid offer a home may have its free session.
 */
export function addOnCancellation(offer: Signal<StreamingOffer>): Signal<(() => void) | null> {
  const router = inject(Router);
  const addOns = inject(ProductService).selectedProduct.current?.svaExternals ?? [];
  return computed(() => {
    const { boName } = offer();
    const addOn = addOns.find(
      ({ plataforma, nameofSVA }) => plataforma === STREAMING_PLATFORM && nameofSVA === boName,
    );
    if (!addOn) return null;
    const form = ['/extranet/assistance-request-main/form', 'cancel_additional_service'];
    return () => void router.navigate(form, { queryParams: { name: addOn.nameofSVA } });
  });
}
