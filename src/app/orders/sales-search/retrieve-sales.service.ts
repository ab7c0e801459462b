import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, defer, map, Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from '../../core/api/api.service';
import { query } from '../../core/api/query';
import { CustomerService } from '../../core/customer/customer.service';
import { toLimaIso } from '../../core/date-formats';
import { ContractedProduct } from '../../core/products/product-records';
import { SessionEvents } from '../../core/session/session-events';
import { nationalIdType } from '../sale-requests';

export interface RetrievedSale {
  id: string;
  /** "pending", "submitted", "accepted" or another. */
  status?: string;
  /** "INGRESADO" for an accepted sale that was entered. */
  statusChangeReason?: string;
  creationDate: string;
  source?: string;
  productOffering?: { id?: string; productOfferingPrice?: { name?: string }[] };
  /** The first operation says what was sold. */
  commercialOperation?: {
    name?: string;
    product?: { publicId?: string; productType?: string };
  }[];
  additionalData?: { key: string; value: unknown }[];
}

const NO_SALES = 'SVC1006';

/** Finds the customer's latest sales, and holds the one with which a flow goes on. */
@Injectable({ providedIn: 'root' })
export class RetrieveSalesService {
  private readonly apiService = inject(ApiService);
  private readonly customerService = inject(CustomerService);
  private readonly sale$ = new BehaviorSubject<RetrievedSale | null>(null);

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.sale$.next(null));
  }

  get selectedSale(): RetrievedSale | null {
    return this.sale$.value;
  }

  /** Holds the sale that a search has found; nothing when it has found none. */
  setSale(sale?: RetrievedSale | null): void {
    this.sale$.next(sale ?? null);
  }

  /**
   * Loads the sales since a moment. When there are none, the back end answers with the exception `NO_SALES`. With
   * `isStrict` any other exception is an error; without `isStrict` it also counts as no sales.
   */
  salesSince(since: Date, isStrict = false): Observable<RetrievedSale[]> {
    return defer(() => this.retrieveSales(since)).pipe(
      map((reply) => {
        if (Array.isArray(reply)) return reply.filter((sale) => !!sale);
        const exception = reply?.exceptionId;
        if (isStrict && exception !== NO_SALES)
          throw new Error(`The search for sales answers ${exception}.`);
        return [];
      }),
    );
  }

  private retrieveSales(
    since: Date,
  ): Observable<RetrievedSale[] | { exceptionId?: string } | null> {
    const customer = this.customerService.selectedCustomer.current;
    if (!customer) throw new Error('No customer is selected.');
    const asked = {
      startSaleDate: toLimaIso(since),
      endSaleDate: toLimaIso(),
      'relatedParty.role': 'customer',
      'relatedParty.legalId.nationalIdType': nationalIdType(customer),
      'relatedParty.legalId.nationalId': customer.documentNumber,
      'channel.id': 'Tienda',
      equipmentIncluded: 'false',
    };
    return this.apiService
      .setUrlExternallPath2(
        environment.apiBases.certificationHost +
          '/api-ne-visor-salesmanagementvisor-oc/v3/sales' +
          query(asked),
      )
      .execGetRetrieveSales(true);
  }
}

/** True when a sale is about this line, or names no line. */
export function isSaleOf(
  { commercialOperation }: RetrievedSale,
  { identifier, values, subProducts }: ContractedProduct,
): boolean {
  const sold = commercialOperation?.[0]?.product?.publicId;
  const numbers = [identifier, values?.publicId, ...(subProducts ?? []).map((s) => s.publicId)];
  return !sold || numbers.includes(sold);
}
