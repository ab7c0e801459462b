import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  AsyncSubject,
  catchError,
  defer,
  EMPTY,
  from,
  map,
  Observable,
  of,
  switchMap,
  tap,
} from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { CustomerModel, CustomerService } from '../../../core/customer/customer.service';
import { Once } from '../../../core/once';
import { SelectedProduct } from '../../../core/products/product-records';
import { SessionEvents } from '../../../core/session/session-events';
import { EmailService } from '../../../orders/after-sale/email.service';
import { EncryptService } from '../../encrypt.service';
import { getAlias, getTypeOfProduct } from '../streaming-line';
import { registeredBy, StreamingOffer } from '../streaming-offer';
import { accountQueries, hasNoAccount, isFine } from './account-query';
import { ZunfoService, ZunfoServiceRequest, ZunfoServiceUpdate } from './zunfo.service';

export interface NewAccount {
  email: string;
  newPass: string;
  offer: StreamingOffer;
}

/** "handled": the customer sees already why not. */
export type RegistrationEnd = 'done' | 'create' | 'emailDuplicated' | 'activate' | 'handled';
export type DeletionEnd = 'done' | 'delete' | 'handled';

/** An account that was made since the session began, and the service that it may watch. */
export interface MadeAccount {
  email: string;
  service: string;
}

interface Who {
  customer: CustomerModel;
  product: SelectedProduct;
  alias: string;
}

const EMAIL_TAKEN = '74702';

/** Makes the customer's streaming account for a line, and deletes it. One piece of work at a time, to its end. */
@Injectable({ providedIn: 'root' })
export class AccountRegistrationService {
  private readonly zunfoService = inject(ZunfoService);
  private readonly encryptService = inject(EncryptService);
  private readonly emailService = inject(EmailService);
  private readonly customerService = inject(CustomerService);
  private readonly registering = new Once<RegistrationEnd>((end) => end !== 'done');
  private readonly deleting = new Once<DeletionEnd>((end) => end !== 'done');
  /** An account is being made or deleted, or what a failed registration has left: the next one waits for it. */
  private settled$: Observable<unknown> = of(null);
  /** By their names: a second try would be refused, and then delete them. */
  private readonly made = new Map<string, MadeAccount>();

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.made.clear());
  }

  /** Writes into the offer who is registered for it. */
  getRegisterUser(account: NewAccount): Observable<RegistrationEnd> {
    const who = this.who(account.offer);
    const { settled$ } = this;
    const registered$ = this.registering.run(
      () =>
        settled$.pipe(
          switchMap(() =>
            this.made.has(who.alias) ? of('done' as const) : this.registration(who, account),
          ),
        ),
      who.alias,
    );
    this.settled$ = registered$;
    // also where its page is left meanwhile
    registered$.subscribe((end) => {
      const made = this.made.get(who.alias);
      if (end === 'done' && made) Object.assign(account.offer, registeredBy(made.email));
    });
    return registered$;
  }

  /** What was made for a line, once nothing is under way. */
  madeFor(product: SelectedProduct): Observable<MadeAccount | undefined> {
    const alias = this.aliasOf(product);
    return defer(() => this.settled$).pipe(
      switchMap(() => this.settled$), // a registration that has failed is being undone
      map(() => this.made.get(alias)),
    );
  }

  /** The customer's account for the offer's line. */
  deleteAccount(offer: StreamingOffer): Observable<DeletionEnd> {
    const who = this.who(offer);
    const { alias } = who;
    const { settled$ } = this;
    const deleted$ = this.deleting.run(
      () =>
        settled$.pipe(
          switchMap(() => this.removal(alias, true)),
          catchError((error: unknown) => this.unlessGone(who, error)),
          map((): DeletionEnd => {
            this.made.delete(alias);
            return 'done';
          }),
          catchError((error: unknown) => of<DeletionEnd>(isHandled(error) ? 'handled' : 'delete')),
        ),
      alias,
    );
    this.settled$ = deleted$;
    return deleted$;
  }

  private who({ line }: StreamingOffer): Who {
    const product = line!;
    const customer = this.customerService.selectedCustomer.current!;
    return { customer, product, alias: this.aliasOf(product) };
  }

  private aliasOf(product: SelectedProduct): string {
    return getAlias(this.customerService.selectedCustomer.current!, product);
  }

  /** What is deleted already, by a try whose answer was lost, cannot be deleted again. */
  private unlessGone(who: Who, error: unknown): Observable<unknown> {
    if (isHandled(error)) throw error;
    return this.zunfoService.getInfoZunfo(accountQueries.CC(who)).pipe(
      tap((reply) => {
        if (!hasNoAccount(reply)) throw error;
      }),
    );
  }

  private registration(who: Who, account: NewAccount): Observable<RegistrationEnd> {
    const { email, newPass: password, offer } = account;
    const { alias } = who;
    let isActive = false;
    let isNamed = false;
    return from(this.encryptService.encryptText(password)).pipe(
      switchMap((userPassword) =>
        this.zunfoService.registerAccount({
          userCreation: { userNickName: { alias }, email, userPassword, channel: '0' },
        }),
      ),
      switchMap(() => this.zunfoService.getInfoZunfo(accountQueries.CPS(who, offer))),
      switchMap((reply) => {
        isNamed = true;
        if (!isFine(reply)) throw new Error('Nobody knows what the offer brings.');
        const products = reply?.aditionalInfo2 ?? '';
        return this.zunfoService.activateService(service(alias)).pipe(map(() => products));
      }),
      switchMap((products) => {
        isActive = true;
        return this.zunfoService
          .updateService(withProducts(alias, products))
          .pipe(
            switchMap(() =>
              this.zunfoService.getInfoZunfo(accountQueries.RU(who, email, products)),
            ),
          );
      }),
      map((): RegistrationEnd => {
        this.made.set(alias, { email, service: offer.boName ?? '' });
        this.sendConfirmationEmail(who, email);
        return 'done';
      }),
      catchError((error: unknown) => {
        this.setRollBack(alias, isActive);
        if (isHandled(error)) return of('handled' as const);
        if (!isNamed && isEmailTaken(error)) return of('emailDuplicated' as const);
        return of(isActive ? ('activate' as const) : ('create' as const));
      }),
    );
  }

  /** The customer sees nothing of it. */
  private setRollBack(alias: string, isActive: boolean): void {
    const cleared = new AsyncSubject<unknown>();
    this.removal(alias, isActive)
      .pipe(
        catchError(() => of(null)),
        map(() => null),
      )
      .subscribe(cleared);
    this.settled$ = cleared;
  }

  private removal(alias: string, isActive: boolean): Observable<unknown> {
    return defer(() =>
      isActive ? this.zunfoService.deActivateService(service(alias)) : of(null),
    ).pipe(
      switchMap(() => this.zunfoService.deleteAccount(alias)),
      switchMap(() => this.zunfoService.getInfoZunfo(accountQueries.BU(alias))),
    );
  }

  private sendConfirmationEmail({ customer, product }: Who, email: string): void {
    this.emailService
      .generateEmail({
        email,
        template: getTypeOfProduct(product) === 'TV' ? '380006' : '380054',
        characterist: [{ name: 'DUROVAZADAVUVI_FEAT1_USER', value: customer.firstName }],
      })
      .pipe(catchError(() => EMPTY))
      .subscribe();
  }
}

const service = (alias: string): ZunfoServiceRequest => ({ userId: { alias }, serviceId: '10' });

/** "code-productId;…" */
function withProducts(alias: string, products: string): ZunfoServiceUpdate {
  const product = products
    .split(';')
    .filter(Boolean)
    .map((entry) => ({
      productId: entry.split('-')[1] ?? '',
      productClass: 'Subscription' as const,
      status: 'On' as const,
    }));
  return {
    ...service(alias),
    productPurchaseInfo: { isIncremental: true, ProductList: { product } },
  };
}

function isEmailTaken(error: unknown): boolean {
  const body = error instanceof HttpErrorResponse ? (error.error as unknown) : null;
  const { exceptionText } = (body ?? {}) as { exceptionText?: unknown };
  return typeof exceptionText === 'string' && !!exceptionText.split(':')[1]?.includes(EMAIL_TAKEN);
}
