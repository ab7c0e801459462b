import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';
import { ApiService } from '../api/api.service';
import { readAzure } from '../api/azure-read';
import { recordReply } from '../api/record-reply';
import { inLima, localDay } from '../dates';
import { DebtQueryRequest, InvoicesRequest, JxDebtQueryRequest } from '../debts/debt-query';
import { DebtRequestsService } from '../debts/debt-requests.service';
import { DebtEntry, DebtsReply } from '../products/product-records';
import { RestrictionsQueryKind, RestrictionsReply, RestrictionsRequest } from './restrictions';

type DebtRequest = InvoicesRequest | JxDebtQueryRequest | DebtQueryRequest;

const WHO = ['documentType', 'documentNumber', 'originSystem', 'originProductType'];
const BASE = [...WHO, 'transactionType', 'identifierNumber'];
const SEARCH = ['searchOrder.fromDB', 'searchOrder.fromService'];
const SERVICE = ['productType', 'publicId'];

/** Kinds of orders, and counts of overdue bills. */
const NUMBERS = ['type', 'overdueReceiptsHogar', 'overdueReceipts', 'overdueReceiptsJX'];

/** Parameters of each query, in the order that the back end expects. */
const QUERY_KEYS: Readonly<Record<RestrictionsQueryKind, readonly string[]>> = {
  home: [...BASE, 'productID', 'restrictions', ...SEARCH],
  jx: [...BASE, 'productID', 'mobilesJX', 'restrictions', ...SEARCH],
  qost: [...BASE, 'mobilesJX', 'productID', ...SERVICE, 'restrictions', ...SEARCH],
  traffic: [...BASE, 'restrictions', ...SEARCH],
  other: [
    ...[...WHO, 'identifierNumber', 'restrictions', 'productID'],
    ...[...SEARCH, 'searchOrder.types', ...SERVICE, 'mobilesJX'],
  ],
  sva: [
    ...[...WHO, 'identifierNumber', 'mobilesJX', 'productID', ...SERVICE],
    ...['restrictions', ...SEARCH, 'searchOrder.types'],
  ],
};

/** Asks whether a product may take a new order: for orders in flight, and for overdue bills. */
@Injectable({ providedIn: 'root' })
export class ValidationRequestsService {
  private readonly apiService = inject(ApiService);
  private readonly debtRequests = inject(DebtRequestsService);

  validateAzureRestrictions({ request, type }: RestrictionsRequest): Observable<RestrictionsReply> {
    const { searchOrder, ...rest } = request;
    const values: Record<string, string | number | boolean | undefined> = {
      ...rest,
      'searchOrder.fromDB': searchOrder.fromDB,
      'searchOrder.fromService': searchOrder.fromService,
      'searchOrder.types': searchOrder.types,
    };
    const keys = QUERY_KEYS[type].filter(
      (key) => key !== 'mobilesJX' || request.originProductType === 'JX',
    );
    return readAzure<RestrictionsReply | null>(
      this.apiService,
      'api-ne-customermanagement-validationconvergent-oc/v1/restrictions',
      Object.fromEntries(keys.map((key) => [key, values[key]])),
    ).pipe(
      map((reply) => {
        if (!reply) throw new Error('The reply says nothing.');
        // null means no orders here; without the field, nothing is known about orders
        return reply.orders === null ? { ...reply, orders: [] } : reply;
      }),
      recordReply({ numbers: NUMBERS }),
    );
  }

  validateAzDebt(request: DebtRequest): Observable<HttpResponse<DebtsReply>> {
    if ('body' in request) return this.debtRequests.getInvoicesRestrictions(request);
    if ('products' in request) return this.debtRequests.getInfoJxProductDebt(request);
    return this.debtRequests.getInfoProductDebt(request);
  }

  /** Asks for debts and orders at the same time; fails when one of them fails. */
  validateDebtAndRestrictionAzure(
    restrictions: RestrictionsRequest,
    debts: DebtRequest,
  ): Observable<Pick<RestrictionsReply, 'orders' | 'overdueReceipts'>> {
    return forkJoin([
      this.validateAzDebt(debts),
      this.validateAzureRestrictions(restrictions),
    ]).pipe(
      map(([{ body }, { orders }]) => {
        const bills = body?.data?.recibosList ?? body?.data?.invoiceList ?? [];
        return { orders, overdueReceipts: this.validateExpirationDebt(bills) };
      }),
    );
  }

  /** 1 when a bill is overdue. One that is due today is not. */
  validateExpirationDebt(bills: readonly DebtEntry[]): 0 | 1 {
    const today = localDay(inLima());
    return bills.some(({ expiration, dueDate }) => Number(expiration) === 1 && dueDate < today)
      ? 1
      : 0;
  }

  /** True when the line's technology is too old for orders in the app. */
  isOldTech({ status, error }: HttpErrorResponse): boolean {
    const { exceptionId } = (error ?? {}) as { exceptionId?: string };
    return status === 404 && exceptionId === 'PI_RESOURCE_NOT_FOUND';
  }
}
