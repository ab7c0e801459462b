import { inject, Injectable } from '@angular/core';
import { catchError, defer, forkJoin, map, Observable, switchMap } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { isHandled } from '../../core/api/handled-error';
import { CustomerService } from '../../core/customer/customer.service';
import { getOriginSystem, isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import {
  buildRestrictionRequest,
  isBlocked,
  mapRestrictionResult,
  OrderDebtValidation,
} from '../../core/restrictions/restrictions';
import { ValidationRequestsService } from '../../core/restrictions/validation-requests.service';
import { StorageService } from '../../core/storage/storage.service';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { equipmentQuery } from '../../orders/catalogue/catalogue-query';
import { CatalogueService } from '../../orders/catalogue/catalogue.service';
import { hasPrice } from '../../orders/catalogue/has-price';
import { shapeAddOn } from '../../orders/catalogue/shape-offer';
import { ChosenOffersService } from '../../orders/chosen-offers.service';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { PreSaleFailure, PreSaleService } from '../../orders/pre-sale/pre-sale.service';
import { FallenServicesService } from '../../plans/home/fallen-services.service';
import { vreltaFlagText } from '../../plans/home/offer-texts';
import { PURCHASES, PurchaseType } from '../order/purchase';

/** Add-ons that a home can buy, and whether it may buy them now. */
export interface PurchaseOffers {
  offers: CatalogueOffer[];
  /** True when an order in flight or an overdue bill prevents the purchase. */
  hasOrder: boolean;
  verdict: OrderDebtValidation | null;
  /** Results of the pre-sale that found the offers. After another pre-sale they can no longer be ordered. */
  results: PreSaleResults | null;
}

/** Loads blocks of channels and equipment for the selected product's own address. */
@Injectable({ providedIn: 'root' })
export class PurchaseOffersService {
  private readonly preSale = inject(PreSaleService);
  private readonly catalogue = inject(CatalogueService);
  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly validation = inject(ValidationRequestsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly storage = inject(StorageService);
  private readonly fallen = inject(FallenServicesService);
  private readonly analytics = inject(AnalyticsService);

  /** Loads the offers. A failure is reported here before it is thrown. */
  load(kind: PurchaseType, openedAt: Date): Observable<PurchaseOffers> {
    void this.analytics.report({ firebaseBasic: ['view_spinner1_migra_hogar_COM', this.flow()] });
    return this.preSale.run('store', { openedAt }).pipe(
      switchMap(({ results }) => this.ask(kind, results)),
      catchError((error: unknown) => {
        if (error instanceof PreSaleFailure) this.fallen.report(error.url);
        else if (!isHandled(error)) this.tellNoOffers(kind);
        throw error;
      }),
    );
  }

  private ask(kind: PurchaseType, results: PreSaleResults): Observable<PurchaseOffers> {
    const { transactionType } = PURCHASES[kind];
    return defer(() => {
      const product = this.productService.selectedProduct.current!;
      const customer = this.customerService.selectedCustomer.current!;
      return forkJoin([
        this.catalogue.ask(equipmentQuery({ product, customer, results }, transactionType)),
        this.validation.validateAzureRestrictions(
          buildRestrictionRequest(product, customer, transactionType),
        ),
      ]);
    }).pipe(
      map(([reply, restrictions]) => {
        const offers = reply.offerList
          .filter(hasPrice)
          .map((offer) => shapeAddOn(offer, kind === 'device'));
        if (kind === 'sva' && reply.customerProductInfo)
          this.chosenOffers.setCurrentOffer(reply.customerProductInfo);
        return {
          offers,
          hasOrder: isBlocked(restrictions),
          verdict: mapRestrictionResult(restrictions),
          results,
        };
      }),
    );
  }

  private flow() {
    return {
      tecnologia_origen: this.productService.selectedProduct.current?.internetTechnology,
      zona_vrelta: vreltaFlagText(this.storage),
    };
  }

  private tellNoOffers(kind: PurchaseType): void {
    const product = this.productService.selectedProduct.current;
    const ofBundle = kind === 'device' ? 'Equipos JX' : 'Bloques JX';
    const category = isBundleProduct(product) ? ofBundle : 'Bloques Hogar';
    const dimensions = {
      dimension4: kind === 'device' ? 'Decos y Repetidores' : 'Bloque de canales',
      dimension8: getOriginSystem(product),
    };
    void this.analytics.report({
      gtm: [category, 'Error', 'No tenemos ofertas disponibles', dimensions],
    });
  }
}
