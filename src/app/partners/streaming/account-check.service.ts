import { inject, Injectable } from '@angular/core';
import { catchError, defer, map, Observable, of, OperatorFunction, switchMap } from 'rxjs';
import { isHandled } from '../../core/api/handled-error';
import { CustomerService } from '../../core/customer/customer.service';
import { whilePicked } from '../../core/last-pick';
import { ProductService } from '../../core/products/product.service';
import {
  accountOf,
  accountQueries,
  activeAccount,
  isFine,
  ZunfoSubscription,
} from './account-query';
import { ZunfoService } from './zunfo.service';

/** The account that the customer has for the line, and the services that it may watch. */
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

/** What the account back end knows of the selected line. */
@Injectable({ providedIn: 'root' })
export class AccountCheckService {
  private readonly zunfoService = inject(ZunfoService);
  private readonly customerService = inject(CustomerService);
  private readonly productService = inject(ProductService);

  /** Null without an account. Fails with an `AccountCheckFailure`. */
  held(): Observable<HeldAccount | null> {
    return this.accounts().pipe(
      switchMap((reply) => {
        const account = isFine(reply) ? accountOf(reply, this.who) : undefined;
        return account ? this.withServices(account) : of(null);
      }),
      whilePicked(this.productService.picked$),
    );
  }

  /**
   * Whether an older account has to go before the customer registers. "unclear" where the back end neither
   * names one nor says that there is none.
   */
  older(): Observable<ZunfoSubscription | 'none' | 'unclear'> {
    return this.accounts().pipe(
      map((reply) => {
        if (isFine(reply)) return activeAccount(reply) ?? 'none';
        return reply?.exceptionAppCode === '04' ? 'none' : 'unclear';
      }),
      whilePicked(this.productService.picked$),
    );
  }

  private accounts() {
    return defer(() => this.zunfoService.getInfoZunfo(accountQueries.CC(this.who))).pipe(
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

  private get who() {
    return {
      customer: this.customerService.selectedCustomer.current!,
      product: this.productService.selectedProduct.current!,
    };
  }
}
