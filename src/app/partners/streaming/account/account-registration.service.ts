import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { AsyncSubject, catchError, defer, EMPTY, map, Observable, of, switchMap, tap } from 'rxjs';
import { isHandled } from '../../../core/api/handled-error';
import { isRefusal } from '../../../core/api/unanswered';
import { CustomerService } from '../../../core/customer/customer.service';
import { Once } from '../../../core/once';
import { SelectedProduct } from '../../../core/products/product-records';
import { SessionEvents } from '../../../core/session/session-events';
import { StorageService } from '../../../core/storage/storage.service';
import { EmailService } from '../../../orders/after-sale/email.service';
import { EncryptService } from '../../encrypt.service';
import { getAlias, getTypeOfProduct } from '../streaming-line';
import { registeredBy, StreamingOffer } from '../streaming-offer';
import { accountQueries, hasNoAccount, isFine, pastAccount, Who } from './account-query';
import { untilAnswered } from './until-answered';
import { ZunfoService, ZunfoServiceRequest, ZunfoServiceUpdate } from './zunfo.service';

export interface NewAccount {
  email: string;
  newPass: string;
  offer: StreamingOffer;
}

/** "handled": the customer sees already why not. `pastEmail`: of the account that stands in the way. */
export type RegistrationEnd =
  'done' | 'create' | 'emailDuplicated' | 'activate' | 'handled' | { pastEmail: string };
export type DeletionEnd = 'done' | 'delete' | 'handled';

/** An account that was made since the session began, and the service that it may watch. */
export interface MadeAccount {
  email: string;
  service: string;
}

interface NamedWho extends Who {
  alias: string;
}

const EMAIL_TAKEN = '74702';

/** The account that this phone has begun to make, and neither finished nor deleted. */
const BEGUN = 'zunfoAccountBegun';

/** Makes the customer's streaming account for a line, and deletes it. One piece of work at a time, to its end. */
@Injectable({ providedIn: 'root' })
export class AccountRegistrationService {
  private readonly zunfoService = inject(ZunfoService);
  private readonly encryptService = inject(EncryptService);
  private readonly emailService = inject(EmailService);
  private readonly customerService = inject(CustomerService);
  private readonly storage = inject(StorageService);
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
    const who = this.who(account.offer.line!);
    const { alias } = who;
    const registered$ = this.next(this.registering, alias, () =>
      this.made.has(alias) ? of('done') : this.registration(who, account),
    );
    // also where its page is left meanwhile
    registered$.subscribe((end) => {
      const made = this.made.get(alias);
      if (end === 'done' && made) Object.assign(account.offer, registeredBy(made.email));
    });
    return registered$;
  }

  /** What was made for a line, once nothing is under way. */
  madeFor(product: SelectedProduct): Observable<MadeAccount | undefined> {
    const { alias } = this.who(product);
    return defer(() => this.settled$).pipe(
      switchMap(() => this.settled$), // a registration that has failed is being undone
      map(() => this.made.get(alias)),
    );
  }

  /** The customer's account for the offer's line. */
  deleteAccount({ line }: StreamingOffer): Observable<DeletionEnd> {
    const who = this.who(line!);
    const { alias } = who;
    return this.next(this.deleting, alias, () =>
      this.zunfoService.deActivateService(service(alias)).pipe(
        untilAnswered({ isOnce: true }),
        // of a suspended account nothing is left to switch off
        catchError((error: unknown) => this.unlessWorking(who, error, ['ACTIVO'])),
        switchMap(() =>
          this.removal(alias).pipe(
            // what is deleted already, by a try whose answer was lost, cannot be deleted again
            catchError((error: unknown) => this.unlessWorking(who, error)),
          ),
        ),
        map((): DeletionEnd => {
          this.made.delete(alias);
          return 'done';
        }),
        catchError((error: unknown) => of<DeletionEnd>(isHandled(error) ? 'handled' : 'delete')),
      ),
    );
  }

  /** Begins when all before it has settled. */
  private next<T>(once: Once<T>, alias: string, work: () => Observable<T>): Observable<T> {
    const { settled$ } = this;
    const ended$ = once.run(() => settled$.pipe(switchMap(work)), alias);
    this.settled$ = ended$;
    return ended$;
  }

  private who(product: SelectedProduct): NamedWho {
    const customer = this.customerService.selectedCustomer.current!;
    return { customer, product, alias: getAlias(customer, product) };
  }

  /** Fails with `error` where the line may have an account that works. */
  private unlessWorking(
    who: Who,
    error: unknown,
    statuses?: readonly string[],
  ): Observable<unknown> {
    if (isHandled(error)) throw error;
    return this.zunfoService.getInfoZunfo(accountQueries.CC(who)).pipe(
      tap((reply) => {
        if (!hasNoAccount(reply, statuses)) throw error;
      }),
    );
  }

  private registration(who: NamedWho, account: NewAccount): Observable<RegistrationEnd> {
    const { email, newPass: password, offer } = account;
    const { alias } = who;
    const { zunfoService } = this;
    let isMade = false;
    let isActive = false;
    return this.cleared(who).pipe(
      switchMap(() => this.encryptService.encryptText(password)),
      switchMap((userPassword) => {
        this.storage.setData(BEGUN, alias);
        return zunfoService
          .registerAccount({
            userCreation: { userNickName: { alias }, email, userPassword, channel: '0' },
          })
          .pipe(untilAnswered({ isOnce: true }));
      }),
      switchMap(() => {
        isMade = true;
        return zunfoService.getInfoZunfo(accountQueries.CPS(who, offer)).pipe(untilAnswered());
      }),
      switchMap((reply) => {
        if (!isFine(reply)) throw new Error('Nobody knows what the offer brings.');
        const products = reply?.aditionalInfo2 ?? '';
        return zunfoService.activateService(service(alias)).pipe(
          untilAnswered({ isOnce: true }),
          switchMap(() => {
            isActive = true;
            return zunfoService.updateService(withProducts(alias, products)).pipe(untilAnswered());
          }),
          switchMap(() => {
            const record = accountQueries.RU(who, email, products);
            return zunfoService.getInfoZunfo(record).pipe(untilAnswered({ isOnce: true }));
          }),
        );
      }),
      map((): RegistrationEnd => {
        this.storage.removeData(BEGUN);
        this.made.set(alias, { email, service: offer.boName ?? '' });
        this.sendConfirmationEmail(who, email);
        return 'done';
      }),
      catchError((error: unknown) => {
        if (!isMade && isRefusal(error)) return this.refused(who, email, error);
        const undone = new AsyncSubject<unknown>();
        this.setRollBack(who, isMade, () =>
          isActive ? zunfoService.deActivateService(service(alias)) : of(null),
        ).subscribe(undone);
        this.settled$ = undone;
        if (isHandled(error)) return of('handled' as const);
        return of(isActive ? ('activate' as const) : ('create' as const));
      }),
    );
  }

  /**
   * Nothing was made. An account that stands in the way may be somebody else's, made meanwhile: the customer decides
   * whether it goes. One that nobody can see was made by half, and the next try clears it.
   */
  private refused(who: Who, email: string, error: HttpErrorResponse): Observable<RegistrationEnd> {
    const isTaken = isEmailTaken(error);
    const end = isTaken ? 'emailDuplicated' : 'create';
    if (isTaken) this.storage.removeData(BEGUN);
    return this.zunfoService.getInfoZunfo(accountQueries.CC(who)).pipe(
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

  /** The phone may have ended the app half way, or lost its network: what is left would be refused for ever. */
  private cleared(who: NamedWho): Observable<unknown> {
    const { alias } = who;
    if (this.storage.getData(BEGUN) !== alias) return of(null);
    return this.setRollBack(who, false, () =>
      this.zunfoService.deActivateService(service(alias)).pipe(catchError(() => of(null))),
    );
  }

  /**
   * Deletes what a registration has left. What is not surely ours stays if it works: perhaps somebody else has made
   * it meanwhile. The customer sees nothing of it; after a failure the next try clears it.
   */
  private setRollBack(
    who: NamedWho,
    isOurs: boolean,
    deactivate: () => Observable<unknown>,
  ): Observable<unknown> {
    const inUse = new Error('The line may have an account that works.');
    return (isOurs ? of(null) : this.unlessWorking(who, inUse)).pipe(
      switchMap(deactivate),
      switchMap(() => this.removal(who.alias, 0)),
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

function isEmailTaken({ error }: HttpErrorResponse): boolean {
  const { exceptionText } = ((error as unknown) ?? {}) as { exceptionText?: unknown };
  return typeof exceptionText === 'string' && !!exceptionText.split(':')[1]?.includes(EMAIL_TAKEN);
}
