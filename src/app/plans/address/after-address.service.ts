import { inject, Injectable } from '@angular/core';
import { MainRoutes } from '../../core/constants/main-routes';
import { RouterService } from '../../core/navigation/router.service';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { CampaignFilter } from '../home/campaigns';
import { HogarService } from '../home/hogar.service';

/** Opens the offers for which the address was checked, in place of the current page. */
@Injectable({ providedIn: 'root' })
export class AfterAddressService {
  private readonly router = inject(RouterService);
  private readonly productService = inject(ProductService);
  private readonly hogarService = inject(HogarService);

  open(filter: CampaignFilter, origin: string, name: string): Promise<void> {
    if (filter !== 'upselling') return this.hogarService.redirectToHogar(filter, origin, name);
    const page = isBundleProduct(this.productService.selectedProduct.current)
      ? ['store-upselling']
      : ['store-submenu', 'ServiceMigraPlanComponent'];
    return this.router.navigateValidatingSuspension(
      [MainRoutes.store, ...page],
      'Cambiar mi plan',
      { replaceUrl: true },
      { name, origin, type: 'BUTTON' },
    );
  }
}
