import { inject, Injectable } from '@angular/core';
import { map, Observable, of, switchMap, tap } from 'rxjs';
import { orFound } from '../core/api/until-found';
import { CustomerService } from '../core/customer/customer.service';
import { Once } from '../core/once';
import { ProductService } from '../core/products/product.service';
import { buildRestrictionRequest } from '../core/restrictions/restrictions';
import { ValidationRequestsService } from '../core/restrictions/validation-requests.service';
import { BonoEligibilityRequest, BonoItem, BonoRedemptionRequest } from './bonus-records';
import { BonusRequestsService } from './bonus-requests.service';

/**
 * How a redemption ended. `blocked`: nothing was redeemed, because an order is under way. `unsure`: the request got no
 * answer, but may have arrived.
 */
export type RedemptionOutcome = 'redeemed' | 'blocked' | 'unsure';

/** Code of a redeemed bonus. */
const REDEEMED = '0';
const UNSURE = 'unsure';
/** Codes for a line that has nothing to redeem now; "0" with an empty list says the same. */
const NOTHING_LEFT = ['1209', '1283'];

/**
 * Redeems a line's bonus once, however often the customer taps, and also when the customer leaves the page. A
 * refusal is an error, after which the customer can try again at once.
 */
@Injectable({ providedIn: 'root' })
export class BonusRedemptionService {
  private readonly requests = inject(BonusRequestsService);
  private readonly validationRequests = inject(ValidationRequestsService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly once = new Once<RedemptionOutcome>();

  /** Redeems a bonus. `asked` is the request whose reply offered it. */
  redeem(
    bonus: BonoItem,
    asked: BonoEligibilityRequest,
    who: Pick<BonoRedemptionRequest, 'email' | 'additionalData'>,
    { waitsForOrders = false } = {},
  ): Observable<RedemptionOutcome> {
    return this.once.run(
      () =>
        (waitsForOrders ? this.hasOrders() : of(false)).pipe(
          switchMap((isBlocked) =>
            isBlocked ? of('blocked' as const) : this.claim(bonus, asked, who),
          ),
          tap((outcome) => {
            if (outcome === 'blocked') return;
            this.productService.forgetAnswers(); // the home shows what was won
            this.productService.expectBalances();
          }),
        ),
      `${asked.publicId} ${bonus.id}`,
    );
  }

  private claim(
    bonus: BonoItem,
    asked: BonoEligibilityRequest,
    who: Pick<BonoRedemptionRequest, 'email' | 'additionalData'>,
  ): Observable<RedemptionOutcome> {
    const { id: bonoId, description, responseTrackingCD } = bonus;
    const { publicId, billingMethod, marketingCampaingId } = asked;
    return this.requests
      .serviceBonoNatCanj({
        bonoId,
        description,
        responseTrackingCD,
        marketingCampaingId,
        publicId,
        billingMethod,
        ...who,
      })
      .pipe(
        map((reply) => reply?.responseCode || undefined),
        orFound({
          find: () => this.found(bonus, asked),
          lost: (isMissing) => (isMissing ? 'still on offer' : UNSURE),
        }),
        map((code) => {
          if (code === UNSURE) return 'unsure';
          if (code !== REDEEMED) throw new Error(`The bonus was refused: ${code}`);
          return 'redeemed';
        }),
      );
  }

  /** Looks whether a bonus was redeemed: then it is no longer on offer. */
  private found({ id }: BonoItem, asked: BonoEligibilityRequest): Observable<string | undefined> {
    return this.requests.serviceBonoNat(asked).pipe(
      map((reply) => {
        const { responseCode = '', responseData } = reply ?? {};
        const offered = NOTHING_LEFT.includes(responseCode)
          ? []
          : responseCode === '0' && responseData?.bonoList;
        if (!Array.isArray(offered)) throw new Error('The reply has no list of bonuses.');
        return offered.some((bonus) => bonus.id === id) ? undefined : REDEEMED;
      }),
    );
  }

  private hasOrders(): Observable<boolean> {
    const product = this.productService.selectedProduct.current!;
    const customer = this.customerService.selectedCustomer.current!;
    return this.validationRequests
      .validateAzureRestrictions(buildRestrictionRequest(product, customer, 'MIGRATION'))
      .pipe(map((reply) => !!reply.orders?.length));
  }
}
