import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { CustomerService } from '../../core/customer/customer.service';
import { ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import { CampaignFilter, CampaignLabels } from '../home/campaigns';
import { HogarService } from '../home/hogar.service';
import { vreltaFlagText } from '../home/offer-texts';

/** Reports what happens while a home's address is checked. */
@Injectable({ providedIn: 'root' })
export class AddressEvents {
  private readonly storage = inject(StorageService);
  private readonly analytics = inject(AnalyticsService);
  private readonly hogarService = inject(HogarService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  tell(category: string, action: string, label: string): Promise<void> {
    const dimension5 = this.productService.selectedProduct.current?.productName;
    return this.analytics.report({ gtm: [category, action, label, { dimension5 }] });
  }

  /** Reports a step under the same name for every campaign. */
  logStep(event: string): void {
    const flow = {
      tecnologia_origen: true, // true stands for the product's own technology
      zona_vrelta: vreltaFlagText(this.storage),
    };
    void this.analytics.report({ firebaseFlow: [event, flow] });
  }

  /** Reports "migra_verifica_p1"; for a campaign "migra_tv_verifica_p1". */
  log(step: string, filter: CampaignFilter, extras?: Readonly<Record<string, unknown>>): void {
    const label = CampaignLabels[filter];
    this.logAs(['migra', ...(label ? [label] : []), step].join('_'), extras);
  }

  /** Reports an event under exactly this name. */
  logAs(event: string, extras?: Readonly<Record<string, unknown>>): void {
    const product = this.productService.selectedProduct.current;
    const customer = this.customerService.selectedCustomer.current;
    if (product) this.hogarService.setFirebaseHogarDimensions(event, product, customer, extras);
  }
}
