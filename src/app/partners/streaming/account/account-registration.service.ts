import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { AsyncSubject, catchError, EMPTY, map, Observable, of, switchMap, tap } from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { isRefusal } from '../../../core/api/unanswered';
import { CustomerService } from '../../../core/customer/customer.service';
import { Once } from '../../../core/once';
import { SelectedProduct } from '../../../core/products/product-records';
import { StorageService } from '../../../core/storage/storage.service';
import { EmailService } from '../../../orders/after-sale/email.service';
import { EncryptService } from '../../encrypt.service';
import { getAlias, getTypeOfProduct } from '../streaming-line';
import { registeredBy, StreamingOffer } from '../streaming-offer';
import { AccountOwner, accountQueries, hasNoAccount, isFine, pastAccount } from './account-query';
import { untilAnswered } from './until-answered';
import { ZunfoService, ZunfoServiceRequest, ZunfoServiceUpdate } from './zunfo.service';

export interface NewAccount {
  email: string;
  newPass: string;
  offer: StreamingOffer;
}

/**
 * Result of a registration. "handled": the customer has already read why it failed. `pastEmail`: address of an older
 * account, which has to be deleted first.
 */
export type RegistrationEnd =
  'done' | 'create' | 'emailDuplicated' | 'activate' | 'handled' | { pastEmail: string };
export type DeletionEnd = 'done' | 'delete' | 'handled';

interface OwnerWithAlias extends AccountOwner {
  alias: string;
}

const EMAIL_TAKEN = '74702';

/** Storage key of the account that this phone has begun to make, and neither finished nor deleted. */
const BEGUN = 'zunfoAccountBegun';

/** Makes the customer's streaming account for a line, and deletes it. */
@Injectable({ providedIn: 'root' })
export class AccountRegistrationService {
  private readonly zunfoService = inject(ZunfoService);
  private readonly encryptService = inject(EncryptService);
  private readonly emailService = inject(EmailService);
  private readonly customerService = inject(CustomerService);
  private readonly storage = inject(StorageService);
  private readonly registering = new Once<RegistrationEnd>((end) => end !== 'done');
  private readonly deleting = new Once<DeletionEnd>((end) => end !== 'done');
  /** Clean-up after the last failed registration. The next one waits for it. */
  private undone$: Observable<unknown> = of(null);

  /** Registers the account, and writes its address into the offer. */
  getRegisterUser(account: NewAccount): Observable<RegistrationEnd> {
    const owner = this.ownerOf(account.offer.line!);
    return this.registering.run(
      () => this.undone$.pipe(switchMap(() => this.registration(owner, account))),
      owner.alias,
    );
  }

  /** Deletes the customer's account for the offer's line. */
  deleteAccount({ line }: StreamingOffer): Observable<DeletionEnd> {
    const owner = this.ownerOf(line!);
    const { alias } = owner;
    return this.deleting.run(
      () =>
        this.zunfoService.deActivateService(service(alias)).pipe(
          untilAnswered({ isOnce: true }),
          // a suspended account has nothing left to switch off: that error does not count
          catchError((error: unknown) => this.unlessHeld(owner, error, ['ACTIVO'])),
          switchMap(() =>
            this.removal(alias).pipe(
              // an earlier try may have deleted the account although its answer was lost: that error does not count
              catchError((error: unknown) => this.unlessHeld(owner, error)),
            ),
          ),
          map((): DeletionEnd => 'done'),
          catchError((error: unknown) => of<DeletionEnd>(isHandled(error) ? 'handled' : 'delete')),
        ),
      alias,
    );
  }

  private ownerOf(product: SelectedProduct): OwnerWithAlias {
    const customer = this.customerService.selectedCustomer.current!;
    return { customer, product, alias: getAlias(customer, product) };
  }

  /** Ignores `error` when the line has no account in one of the statuses; otherwise fails with it. */
  private unlessHeld(
    owner: AccountOwner,
    error: unknown,
    statuses?: readonly string[],
  ): Observable<unknown> {
    if (isHandled(error)) throw error;
    return this.zunfoService.getInfoZunfo(accountQueries.CC(owner)).pipe(
      tap((reply) => {
        if (!hasNoAccount(reply, statuses)) throw error;
      }),
    );
  }

  private registration(owner: OwnerWithAlias, account: NewAccount): Observable<RegistrationEnd> {
    const { email, newPass: password, offer } = account;
    const { alias } = owner;
    const { zunfoService } = this;
    let isMade = false;
    let isActive = false;
    return this.cleared(owner).pipe(
      switchMap(() => this.encryptService.encryptText(password)),
      switchMap((userPassword) => {
        this.storage.setData(BEGUN, alias);
        return zunfoService
          .registerAccount({
            userCreation: { userNickName: { alias }, email, userPassword, channel: '0' },
          })
          .pipe(
            untilAnswered({ isOnce: true }),
            // a repeated request is also refused because of an older account, whose password stays
            switchMap((answer) =>
              answer ? of(answer) : this.unlessHeld(owner, new HttpErrorResponse({ status: 400 })),
            ),
          );
      }),
      switchMap(() => {
        isMade = true;
        return zunfoService.getInfoZunfo(accountQueries.CPS(owner, offer)).pipe(untilAnswered());
      }),
      switchMap((reply) => {
        if (!isFine(reply)) throw new Error('The reply does not name the products of the offer.');
        const products = reply?.aditionalInfo2 ?? '';
        return zunfoService.activateService(service(alias)).pipe(
          untilAnswered({ isOnce: true }),
          switchMap(() => {
            isActive = true;
            return zunfoService.updateService(withProducts(alias, products)).pipe(untilAnswered());
          }),
          switchMap(() => {
            const record = accountQueries.RU(owner, email, products);
            return zunfoService.getInfoZunfo(record).pipe(untilAnswered({ isOnce: true }));
          }),
        );
      }),
      map((): RegistrationEnd => {
        this.storage.removeData(BEGUN);
        Object.assign(offer, registeredBy(email));
        this.sendConfirmationEmail(owner, email);
        return 'done';
      }),
      catchError((error: unknown) => {
        if (!isMade && isRefusal(error)) return this.refused(owner, email, error);
        const undone = new AsyncSubject<unknown>();
        this.setRollBack(owner, isMade, () =>
          isActive ? zunfoService.deActivateService(service(alias)) : of(null),
        ).subscribe(undone);
        this.undone$ = undone;
        if (isHandled(error)) return of('handled' as const);
        if (isActive) return of('activate' as const);
        return of(isEmailTaken(error) ? ('emailDuplicated' as const) : ('create' as const));
      }),
    );
  }

  /**
   * Result when the back end refuses the registration. The account in the way may be new, and made by somebody else:
   * the customer decides whether it is deleted. When no account is found, one was half made, and the next try clears
   * it.
   */
  private refused(
    owner: AccountOwner,
    email: string,
    error: HttpErrorResponse,
  ): Observable<RegistrationEnd> {
    const isTaken = isEmailTaken(error);
    const end = isTaken ? 'emailDuplicated' : 'create';
    if (isTaken) this.storage.removeData(BEGUN);
    return this.zunfoService.getInfoZunfo(accountQueries.CC(owner)).pipe(
      map((reply): RegistrationEnd => {
        const suspended = pastAccount(reply, ['SUSPENDIDO']);
        const isInTheWay = !isTaken || suspended?.pastEmail === email;
        const past = pastAccount(reply) ?? (isInTheWay ? suspended : null);
        if (past) this.storage.removeData(BEGUN);
        return past ?? end;
      }),
      catchError((other: unknown) => of<RegistrationEnd>(isHandled(other) ? 'handled' : end)),
    );
  }

  /**
   * Deletes what an interrupted registration has left (the app was closed, or the network lost): otherwise the
   * back end would refuse every new try.
   */
  private cleared(owner: OwnerWithAlias): Observable<unknown> {
    const { alias } = owner;
    if (this.storage.getData(BEGUN) !== alias) return of(null);
    return this.setRollBack(owner, false, () =>
      this.zunfoService.deActivateService(service(alias)).pipe(catchError(() => of(null))),
    );
  }

  /**
   * Deletes what a registration has left. An active or suspended account stays unless `isOurs`: somebody else may have
   * made it meanwhile. The customer sees nothing of this; after a failure the next try clears it.
   */
  private setRollBack(
    owner: OwnerWithAlias,
    isOurs: boolean,
    deactivate: () => Observable<unknown>,
  ): Observable<unknown> {
    const inUse = new Error('The line may have an account that works.');
    return (isOurs ? of(null) : this.unlessHeld(owner, inUse)).pipe(
      switchMap(deactivate),
      switchMap(() => this.removal(owner.alias, 0)),
      tap(() => this.storage.removeData(BEGUN)),
      catchError(() => of(null)),
    );
  }

  private removal(alias: string, patience?: number): Observable<unknown> {
    return this.zunfoService.deleteAccount(alias).pipe(
      untilAnswered({ isOnce: true, patience }),
      switchMap(() =>
        this.zunfoService.getInfoZunfo(accountQueries.BU(alias)).pipe(untilAnswered({ patience })),
      ),
    );
  }

  private sendConfirmationEmail({ customer, product }: AccountOwner, email: string): void {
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

/** Request that adds products to an account; `products` is "code-productId;…" */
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

function isEmailTaken(failure: unknown): boolean {
  const body = failure instanceof HttpErrorResponse ? (failure.error as unknown) : null;
  const { exceptionText } = (body ?? {}) as { exceptionText?: unknown };
  return typeof exceptionText === 'string' && !!exceptionText.split(':')[1]?.includes(EMAIL_TAKEN);
}
