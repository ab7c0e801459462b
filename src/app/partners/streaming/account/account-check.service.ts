import { inject, Injectable } from '@angular/core';
import { catchError, defer, map, Observable, of, OperatorFunction, switchMap } from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { CustomerService } from '../../../core/customer/customer.service';
import { whilePicked } from '../../../core/last-pick';
import { SelectedProduct } from '../../../core/products/product-records';
import { ProductService } from '../../../core/products/product.service';
import { StreamingOffer } from '../streaming-offer';
import {
  accountOf,
  AccountOwner,
  accountQueries,
  isFine,
  pastAccount,
  ZunfoSubscription,
} from './account-query';
import { ZunfoService } from './zunfo.service';

/** Account that the customer has for the line, and the services that can be watched with it. */
export interface HeldAccount {
  email: string;
  services: readonly string[];
}

export class AccountCheckFailure extends Error {
  override readonly name = 'AccountCheckFailure';

  constructor(readonly query: 'CC' | 'CS') {
    super(`The account back end has not answered ${query}.`);
  }
}

const failsAs = <T>(query: 'CC' | 'CS'): OperatorFunction<T, T> =>
  catchError((error: unknown) => {
    throw isHandled(error) ? error : new AccountCheckFailure(query);
  });

/** Finds out which account a line has. */
@Injectable({ providedIn: 'root' })
export class AccountCheckService {
  private readonly zunfoService = inject(ZunfoService);
  private readonly customerService = inject(CustomerService);
  private readonly productService = inject(ProductService);

  /** Account of the selected line; null without one. Fails with an `AccountCheckFailure`. */
  held(): Observable<HeldAccount | null> {
    const owner = this.ownerOf(this.productService.selectedProduct.current!);
    return this.accounts(owner).pipe(
      switchMap((reply) => {
        const account = isFine(reply) ? accountOf(reply, owner) : undefined;
        return account ? this.withServices(account) : of(null);
      }),
      whilePicked(this.productService.picked$),
    );
  }

  /**
   * Says what has to happen before the customer registers for an offer. `pastEmail`: an older account has to be
   * deleted. "register": nothing. Null when the back end gives no clear answer. `found` is called when the back end has
   * listed the customer's accounts.
   */
  beforeRegistration(
    { line }: StreamingOffer,
    found: () => void,
  ): Observable<{ pastEmail: string } | 'register' | null> {
    return this.accounts(this.ownerOf(line!)).pipe(
      map((reply) => {
        if (isFine(reply)) found();
        const isClear = isFine(reply) || reply?.exceptionAppCode === '04';
        return pastAccount(reply) ?? (isClear ? ('register' as const) : null);
      }),
    );
  }

  private accounts(owner: AccountOwner) {
    return defer(() => this.zunfoService.getInfoZunfo(accountQueries.CC(owner))).pipe(
      failsAs('CC'),
    );
  }

  private withServices({ aditionalInfo16, aditionalInfo18 }: ZunfoSubscription) {
    return this.zunfoService.getInfoZunfo(accountQueries.CS(aditionalInfo18)).pipe(
      map((reply): HeldAccount => {
        const services = reply?.exceptionAppCode ? [] : (reply?.subscription ?? []);
        return {
          email: aditionalInfo16 ?? '',
          services: services.map(({ productService = '' }) => productService),
        };
      }),
      failsAs('CS'),
    );
  }

  private ownerOf(product: SelectedProduct): AccountOwner {
    return { customer: this.customerService.selectedCustomer.current!, product };
  }
}
