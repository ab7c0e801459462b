import { inject, Injectable } from '@angular/core';
import { map, Observable, of, switchMap } from 'rxjs';
import { CustomerService } from '../core/customer/customer.service';
import { Once } from '../core/once';
import { ProductService } from '../core/products/product.service';
import { buildRestrictionRequest } from '../core/restrictions/restrictions';
import { ValidationRequestsService } from '../core/restrictions/validation-requests.service';
import { BonoRedemptionRequest } from './bonus-records';
import { BonusRequestsService } from './bonus-requests.service';

/** `blocked`: an order in flight comes first, and nothing was redeemed. */
export type RedemptionOutcome = 'redeemed' | 'blocked';

/**
 * Gets a line its bonus: once, however often it is tapped and whether or not the page stays. A refusal
 * fails like a request without an answer, so that it can be tried again at once.
 */
@Injectable({ providedIn: 'root' })
export class BonusRedemptionService {
  private readonly requests = inject(BonusRequestsService);
  private readonly validationRequests = inject(ValidationRequestsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly once = new Once<RedemptionOutcome>();

  redeem(
    request: BonoRedemptionRequest,
    { waitsForOrders = false } = {},
  ): Observable<RedemptionOutcome> {
    return this.once.run(
      () =>
        (waitsForOrders ? this.hasOrders() : of(false)).pipe(
          switchMap((isBlocked) => (isBlocked ? of('blocked' as const) : this.claim(request))),
        ),
      `${request.publicId} ${request.bonoId}`,
    );
  }

  private claim(request: BonoRedemptionRequest): Observable<RedemptionOutcome> {
    return this.requests.serviceBonoNatCanj(request).pipe(
      map((reply) => {
        if (reply?.responseCode !== '0') throw new Error('The bonus was refused.');
        return 'redeemed';
      }),
    );
  }

  private hasOrders(): Observable<boolean> {
    const product = this.productService.selectedProduct.current!;
    const customer = this.customerService.selectedCustomer.current!;
    return this.validationRequests
      .validateAzureRestrictions(buildRestrictionRequest(product, customer, 'MIGRATION'))
      .pipe(map((reply) => !!reply?.orders?.length));
  }
}
