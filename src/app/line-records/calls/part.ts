import { inject } from '@angular/core';
import { bundleHas } from '../../core/products/bundle-services';
import { isBundleProduct } from '../../core/products/product-types';
import { SelectedProductService } from '../../core/products/selected-product.service';
import { CALLS } from '../addresses';
import { PartQuestion } from '../parts/part.page';
import { CallEventsService } from './call-events.service';

/** Asks the owner of a bundle which part the calls belong to. */
export function callsPart(): PartQuestion {
  const events = inject(CallEventsService);
  const bundle = inject(SelectedProductService).selectedProduct;
  events.view('P0 trafico de llamadas - JX');
  events.log('p0_JX_view');
  return {
    title: 'Tráfico de llamadas',
    text: '¿Sobre qué producto es tu pedido?',
    chosen: (line) => {
      events.click(line ? `MOVIL${line}` : 'HOGAR');
      events.log('p0_JX_continuar_click');
      events.click('continuar-p0');
    },
    next: CALLS,
    linesOnly: !!bundle && isBundleProduct(bundle) && !bundleHas(bundle, 'landline'),
  };
}
