import { inject, Injectable } from '@angular/core';
import { defer, forkJoin, map, Observable, switchMap } from 'rxjs';
import { ReceiptMobileService } from '../../billing/entry/receipt-mobile.service';
import { CustomerService } from '../../core/customer/customer.service';
import { invoicesRequest } from '../../core/debts/debt-query';
import { hasOrphanDebts } from '../../core/debts/orphan-debts';
import { isBundleProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { ValidationRequestsService } from '../../core/restrictions/validation-requests.service';
import { StorageService } from '../../core/storage/storage.service';
import { addOnRestrictionRequest } from '../../orders/add-on-restrictions';
import { CatalogueOffer } from '../../orders/catalogue/catalogue-offer';
import { bundleQuery, homeQuery } from '../../orders/catalogue/catalogue-query';
import { CatalogueService } from '../../orders/catalogue/catalogue.service';
import { hasPrice } from '../../orders/catalogue/has-price';
import { PreSaleResults } from '../../orders/pre-sale/pre-sale-results';
import { PreSaleService } from '../../orders/pre-sale/pre-sale.service';
import { ADD_ONS, AddOnKind } from './add-on-kinds';

/** Types that orders of add-ons have in the list of restrictions. */
const ADD_ON_ORDERS: readonly number[] = [17, 18];

export interface AddOnCatalogue {
  offers: CatalogueOffer[];
  /** True when any order is under way. */
  hasOrder: boolean;
  /** Names of the add-ons that are under way. */
  ordered: readonly (string | undefined)[];
  hasDebt: boolean;
  /** Results of the pre-sale that found the offers. */
  results: PreSaleResults;
}

/** Loads the add-ons of one kind that a home can have. Fails when there is none. */
@Injectable({ providedIn: 'root' })
export class AddOnCatalogueService {
  private readonly preSale = inject(PreSaleService);
  private readonly catalogue = inject(CatalogueService);
  private readonly validation = inject(ValidationRequestsService);
  private readonly receipts = inject(ReceiptMobileService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly storage = inject(StorageService);

  load(kind: AddOnKind): Observable<AddOnCatalogue> {
    const { catalogType } = ADD_ONS[kind];
    return this.preSale
      .run('homeAddOns')
      .pipe(switchMap(({ results }) => this.ask(catalogType, results)));
  }

  private ask(catalogType: string, results: PreSaleResults): Observable<AddOnCatalogue> {
    return defer(() => {
      const product = this.productService.selectedProduct.current!;
      const customer = this.customerService.selectedCustomer.current!;
      const question = { product, customer, results };
      const asked = { catalogType };
      return forkJoin([
        this.catalogue.ask(
          isBundleProduct(product) ? bundleQuery(question, asked) : homeQuery(question, asked),
        ),
        this.validation.validateAzureRestrictions(
          addOnRestrictionRequest(product, customer, catalogType),
        ),
        this.receipts.getInvoices(invoicesRequest(product, hasOrphanDebts(this.storage))),
      ]);
    }).pipe(
      map(([reply, { orders = [] }, { body }]) => {
        const offers = reply.offerList.filter(hasPrice);
        if (!offers.length || !body) throw new Error('No offers, or nobody knows the debts.');
        const { totalAmount = 0, recibosList } = body.data ?? {};
        const ordered = orders.filter(({ type }) => ADD_ON_ORDERS.includes(type));
        return {
          offers,
          hasOrder: orders.length > 0,
          ordered: ordered.map(({ offerName }) => offerName),
          hasDebt: Number(totalAmount) > 0 && !!recibosList?.[0]?.expiration,
          results,
        };
      }),
    );
  }
}
