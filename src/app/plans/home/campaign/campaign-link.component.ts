import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { isHandled } from '../../../core/api/handled-error';
import { QprChangeProductService } from '../../../core/companion/qpr-change-product.service';
import { whileInView } from '../../../core/in-view';
import { NewDischargeService } from '../../../core/modal/new-discharge.service';
import { RouterService } from '../../../core/navigation/router.service';
import { buildSelectedProduct } from '../../../core/products/build-selected-product';
import { ContractedProduct, SelectedProduct } from '../../../core/products/product-records';
import { ProductWidgetsService } from '../../../core/products/product-widgets.service';
import { StorageService } from '../../../core/storage/storage.service';
import { DeepLinkPage } from '../../../shared/deep-link/deep-link.page';
import { suitsCampaign } from '../campaigns';
import { campaignOfLink, HogarService } from '../hogar.service';

/** Opens the campaign that a link names, or says that the product cannot have it. */
@Component({ selector: 'app-campaign-link', template: '' })
export class CampaignLinkComponent {
  private readonly page = inject(DeepLinkPage);
  private readonly links = inject(QprChangeProductService);
  private readonly url = inject(Router).url;
  private readonly storage = inject(StorageService);
  private readonly hogarService = inject(HogarService);
  private readonly router = inject(RouterService);
  private readonly newDischarge = inject(NewDischargeService);

  constructor() {
    const widgets = inject(ProductWidgetsService);
    // loads the product's cards: a link that starts the app opens this page before the home has them
    whileInView(() =>
      widgets.ofSelected().subscribe({
        next: (product) => this.open(product),
        error: (error: unknown) => {
          if (!isHandled(error)) this.page.end();
        },
      }),
    );
  }

  private open(product: SelectedProduct): void {
    const target = this.hogarService.reedirectDeeplink(this.url, product);
    if (!target) return void this.links.askForOther(this.url, (other) => this.suits(other));
    if (product.isNewDischarge) return void this.newDischarge.showModal('cambiar_plan');
    void this.router.navigateValidatingSuspension([target.url], 'Cambiar mi plan', {
      replaceUrl: true,
      queryParams: { filter: target.filter, skipValidation: false },
    });
  }

  private suits(product: ContractedProduct): boolean {
    const campaign = campaignOfLink(this.url);
    return !!campaign && suitsCampaign(this.storage, buildSelectedProduct(product, {}), campaign);
  }
}
