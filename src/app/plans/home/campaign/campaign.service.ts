import { inject, Injectable } from '@angular/core';
import { map, Observable, of, switchMap } from 'rxjs';
import { CustomerService } from '../../../core/customer/customer.service';
import { whilePicked } from '../../../core/last-pick';
import { SelectedProduct } from '../../../core/products/product-records';
import { isBundleProduct } from '../../../core/products/product-types';
import { ProductService } from '../../../core/products/product.service';
import { bundleQuery, homeQuery } from '../../../orders/catalogue/catalogue-query';
import { CatalogueService } from '../../../orders/catalogue/catalogue.service';
import { hasPlanPrice } from '../../../orders/catalogue/has-price';
import { networkFacts } from '../../../orders/catalogue/network-facts';
import { SelectedOffer } from '../../../orders/catalogue/selected-offer';
import { PreSaleResults } from '../../../orders/pre-sale/pre-sale-results';
import { PreSaleService } from '../../../orders/pre-sale/pre-sale.service';
import { ServiceAddressService } from '../../address/service-address.service';
import { CampaignFilter } from '../campaigns';
import {
  CAMPAIGN_QUERIES,
  campaignSwitches,
  isCampaignOffer,
  prepareOffer,
} from './campaign-offer';

/** Result of a campaign for a home: an offer, no offer, or another page that opens instead. */
export interface CampaignResult {
  results: PreSaleResults;
  offer: SelectedOffer | null;
  /** Address of the other page, below "intranet/store". */
  page?: string;
}

/** Finds the offer of a campaign for the selected home. */
@Injectable({ providedIn: 'root' })
export class CampaignService {
  private readonly preSale = inject(PreSaleService);
  private readonly catalogue = inject(CatalogueService);
  private readonly address = inject(ServiceAddressService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);

  load(filter: CampaignFilter): Observable<CampaignResult> {
    const product = this.productService.selectedProduct.current!;
    const site = this.address.takeConfirmed(product.placeInstallID);
    return this.preSale.run('homeCampaign', { site }).pipe(
      switchMap(({ results }) => {
        const page = otherPage(filter, product, results);
        if (page) return of({ results, page, offer: null });
        return this.ask(filter, product, results).pipe(map((offer) => ({ results, offer })));
      }),
      whilePicked(this.productService.picked$),
    );
  }

  private ask(
    filter: CampaignFilter,
    product: SelectedProduct,
    results: PreSaleResults,
  ): Observable<SelectedOffer | null> {
    const query = CAMPAIGN_QUERIES[filter]!;
    const isBundle = isBundleProduct(product);
    const network = networkFacts(results.responseServiceAvailability, { lowestOnly: true });
    const customer = this.customerService.selectedCustomer.current!;
    const question = { product, customer, results };
    const asked = { network, additionalData: campaignSwitches(query, product, isBundle) };
    const request = isBundle ? bundleQuery(question, asked) : homeQuery(question, asked);
    return this.catalogue.ask(request).pipe(
      map(({ offerList }) => {
        const offer = offerList.find(
          (candidate) => isCampaignOffer(candidate, query.flag) && hasPlanPrice(candidate),
        );
        return offer ? prepareOffer(offer, product, filter) : null;
      }),
    );
  }
}

/**
 * Page that opens instead of an offer: for a move to fibre, and for television on cable in the fibre partner's zone.
 */
function otherPage(
  filter: CampaignFilter,
  { internetTechnology }: SelectedProduct,
  { responseServiceAvailability: available }: PreSaleResults,
): string | undefined {
  if (filter === 'fibra') {
    const { networkTechnology } = networkFacts(available, { lowestOnly: true });
    return networkTechnology === 'FTTH' ? 'migra-fibra' : 'migra-fibra/stopper';
  }
  const isInZone = available?.id?.startsWith('VRL');
  return filter === 'completaTV' && internetTechnology === 'HFC' && isInZone
    ? 'store-streaming'
    : undefined;
}
