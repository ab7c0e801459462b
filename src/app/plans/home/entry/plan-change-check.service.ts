import { inject, Injectable } from '@angular/core';
import { catchError, defaultIfEmpty, defer, map, Observable, of, switchMap } from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { CustomerModel, CustomerService } from '../../../core/customer/customer.service';
import { buildDebtQueryRequest } from '../../../core/debts/debt-query';
import { whilePicked } from '../../../core/last-pick';
import { SelectedProduct } from '../../../core/products/product-records';
import { ProductService } from '../../../core/products/product.service';
import {
  buildRestrictionRequest,
  mapRestrictionResult,
  RestrictionsReply,
} from '../../../core/restrictions/restrictions';
import { ValidationRequestsService } from '../../../core/restrictions/validation-requests.service';
import { billingCycleStart } from '../../../orders/after-sale/billing-dates';
import { RetrieveSalesService } from '../../../orders/sales-search/retrieve-sales.service';
import { saleMoment } from '../../mobile/moment-text';
import { StopperReason } from '../../stoppers/stopper.service';
import { CampaignFilter } from '../campaigns';
import { HogarService } from '../hogar.service';
import { blockingSale } from './blocking-sale';

/** Reason why a home cannot change its plan now. */
export interface PlanChangeStop {
  reason: StopperReason;
  /** Code of the step that has failed. */
  code?: string;
  /** Orders and debts that prevent the change. */
  found?: RestrictionsReply;
}

/** Checks whether a home may change its plan: once a cycle, without overdue bills, and one order at a time. */
@Injectable({ providedIn: 'root' })
export class PlanChangeCheckService {
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly sales = inject(RetrieveSalesService);
  private readonly validation = inject(ValidationRequestsService);
  private readonly hogarService = inject(HogarService);

  /**
   * Emits "free" when the plan may change, or else the reason. "left" means that another product was picked meanwhile,
   * or that the customer already sees an error page.
   */
  check(filter: CampaignFilter): Observable<'free' | 'left' | PlanChangeStop> {
    return defer(() => {
      const product = this.productService.selectedProduct.current;
      const customer = this.customerService.selectedCustomer.current;
      if (!product || !customer) return of('left' as const);
      let code = 'RTS-001';
      return this.soldInCycle(product).pipe(
        switchMap((sold) => {
          if (sold) return of(sold);
          code = 'VCOM-001';
          return this.checkOrdersAndDebts(product, customer);
        }),
        catchError((error: unknown) => {
          if (isHandled(error)) return of('left' as const);
          this.hogarService.tellFailure(filter, 'validacion', error, product);
          return of({ reason: 'error', code } as const);
        }),
      );
    }).pipe(whilePicked(this.productService.picked$), defaultIfEmpty('left' as const));
  }

  private soldInCycle(product: SelectedProduct): Observable<PlanChangeStop | null> {
    const since = billingCycleStart(product.values?.cycleBilling ?? 1);
    return this.sales.salesSince(since).pipe(
      map((sales) => {
        const sale = blockingSale(sales, product);
        if (!sale) return null;
        const order = { type: 3, uniqueCode: sale.id, requestDate: saleMoment(sale.creationDate) };
        return { reason: 'pending_migracion_cycle', found: { orders: [order] } };
      }),
    );
  }

  private checkOrdersAndDebts(
    product: SelectedProduct,
    customer: CustomerModel,
  ): Observable<'free' | PlanChangeStop> {
    return this.validation
      .validateDebtAndRestrictionAzure(
        buildRestrictionRequest(product, customer, 'MIGRATION'),
        buildDebtQueryRequest(product, customer),
      )
      .pipe(
        map((found) => {
          const { deuda, pendingType, pendingTypeDesc } = mapRestrictionResult(found);
          if (!deuda && !pendingType) return 'free';
          return { reason: pendingTypeDesc as StopperReason, found };
        }),
      );
  }
}
