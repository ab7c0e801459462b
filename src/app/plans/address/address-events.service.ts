import { inject, Injectable } from '@angular/core';
import { GtmService } from '../../core/analytics/gtm.service';
import { CustomerService } from '../../core/customer/customer.service';
import { ProductService } from '../../core/products/product.service';
import { CampaignFilter, CampaignLabels } from '../home/campaigns';
import { HogarService } from '../home/hogar.service';

/** What analytics learn while a home's address is checked. */
@Injectable({ providedIn: 'root' })
export class AddressEvents {
  private readonly gtmService = inject(GtmService);
  private readonly hogarService = inject(HogarService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  tell(category: string, action: string, label: string): Promise<void> {
    return this.gtmService.pushGTM(category, action, label, {
      ...this.gtmService.customerDimensions(),
      dimension5: this.productService.selectedProduct.current?.productName,
    });
  }

  /** "migra_verifica_p1"; of a campaign "migra_tv_verifica_p1". */
  log(step: string, filter: CampaignFilter, extras?: Readonly<Record<string, unknown>>): void {
    const product = this.productService.selectedProduct.current;
    const label = CampaignLabels[filter];
    if (product)
      this.hogarService.setFirebaseHogarDimensions(
        ['migra', ...(label ? [label] : []), step].join('_'),
        product,
        this.customerService.selectedCustomer.current,
        extras,
      );
  }
}
