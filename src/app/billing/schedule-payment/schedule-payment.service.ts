import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { BehaviorSubject, filter, map, Observable, takeUntil } from 'rxjs';
import { environment } from '../../../environments/environment';
import { addressOfBuild } from '../../core/api/environment-words';
import { isHandled } from '../../core/api/handled-error';
import { PURPOSE } from '../../core/api/purpose';
import { query } from '../../core/api/query';
import { whilePicked } from '../../core/last-pick';
import { ModalService, ModalType } from '../../core/modal/modal.service';
import { SelectedProduct } from '../../core/products/product-records';
import { ProductService } from '../../core/products/product.service';
import { SessionEvents } from '../../core/session/session-events';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { ReceiptItem } from '../bill-records';

/** Whether an account pays its bills by automatic debit. */
export interface AutomaticDebitState {
  /** True when the account pays by automatic debit. */
  showNormalMessage?: boolean;
  /** True while a debit is under way. */
  showInProcessMessage?: boolean;
  /** True when the customer can set up automatic debit. */
  availableToSchedulePayment?: boolean;
}

/** Request for the page on which the customer sets up, changes or ends the schedule. */
interface ScheduledPaymentTokenRequest {
  customerId?: string;
  financialAccount?: string;
  line: string;
  viewId: string;
  /** Day of the month in two digits, or "-". */
  dueDate: string;
}

const { keys, apiBases } = environment;
const { pagePath, debitPath, offerPath, ...names } = keys.schedulePayment;
/** For the questions that pages ask without a tap. */
const context = new HttpContext().set(PURPOSE, 'poll');

/** Calls for automatic payments. Their back end does not know the session; it gets the line in a header. */
@Injectable({ providedIn: 'root' })
export class SchedulePaymentService {
  private readonly http = inject(HttpClient);
  private readonly router = inject(Router);
  private readonly cover = coverBelowHeader();
  private readonly modalService = inject(ModalService);
  private readonly productService = inject(ProductService);
  private readonly base = addressOfBuild('wholeAddress', apiBases.schedulePayment, environment);
  private readonly tokenResponse = new BehaviorSubject<string | null>(null);
  /** Address of the page that was asked for last. */
  readonly generateTokenResponse$ = this.tokenResponse.asObservable();

  constructor() {
    // the address still opens the schedule of the customer who has signed out
    inject(SessionEvents).ended$.subscribe(() => this.tokenResponse.next(null));
  }

  /** Opens the schedule of the selected product. When that fails, an error shows above the current page. */
  open(): void {
    const product = this.productService.selectedProduct.current;
    if (!product) return;
    const { subscriberCode, accountCode, identifier, debts } = product;
    const [bill] = Array.isArray(debts) ? (debts as ReceiptItem[]) : [];
    const address$ = this.generateToken({
      customerId: subscriberCode,
      financialAccount: accountCode,
      line: identifier,
      viewId: 'pago_programado_consulta',
      dueDate: bill?.dueDate?.slice(8, 10) || '-',
    });
    this.cover(address$)
      .pipe(
        map((reply) => {
          if (!reply?.url) throw new Error('The schedule has no address.');
          return reply.url;
        }),
        whilePicked(this.productService.picked$),
        takeUntil(this.router.events.pipe(filter((event) => event instanceof NavigationStart))),
      )
      .subscribe({
        next: (url) => {
          this.setTokenResponse(url);
          void this.router.navigateByUrl('/schedule-payment-iframe', { replaceUrl: true });
        },
        error: (error: unknown) => {
          if (!isHandled(error)) void this.modalService.onOpenModal(ModalType.error);
        },
      });
  }

  setTokenResponse(url: string): void {
    this.tokenResponse.next(url);
  }

  generateToken(request: ScheduledPaymentTokenRequest): Observable<{ url?: string } | null> {
    const headers = headersFor(request.line);
    return this.http.post<{ url?: string } | null>(this.base + pagePath, request, { headers });
  }

  queryDebit(
    accountId: string | undefined,
    dueDate: string | undefined,
    line: string,
    hasOverdue = false,
  ): Observable<AutomaticDebitState> {
    const asked = {
      accountId,
      fechaVencimiento: dueDate,
      ...(hasOverdue && { deudasVencidas: true }),
    };
    const url = this.base + debitPath + query(asked);
    return this.http.get<AutomaticDebitState>(url, { headers: headersFor(line), context });
  }

  /** Asks whether the schedule is offered; any other answer than true says no. */
  getFlagSchedulePayment(
    product: Pick<SelectedProduct, 'identifier' | 'productID' | 'originSystem'>,
  ): Observable<unknown> {
    const { identifier, productID: paramIdComercio, originSystem } = product;
    const url = this.base + offerPath;
    const payload = { paramIdComercio, originSystem };
    return this.http.post(url, { payload }, { headers: headersFor(identifier), context });
  }
}

const headersFor = (line: string) => ({
  'Content-Type': 'application/json',
  'ZENTA-ServiceId': names.serviceId,
  'ZENTA-Application': names.application,
  'ZENTA-PID': names.pid,
  'ZENTA-User': line,
});
