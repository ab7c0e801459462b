import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { environment } from '../../environments/environment';
import { addressOfBuild } from '../core/api/environment-words';
import { query } from '../core/api/query';
import { SelectedProduct } from '../core/products/product-records';

/** Whether an account pays its bills by itself. */
export interface AutomaticDebitState {
  /** It does. */
  showNormalMessage?: boolean;
  /** It is doing so right now. */
  showInProcessMessage?: boolean;
  /** It could. */
  availableToSchedulePayment?: boolean;
}

const { headersSchedulePayment, apiBases } = environment;
const FAMILY = 'api-ne-customermanagement-schedulepayment-oc/v1/';

/** Payments that run by themselves. Their back end knows no session: it is told the line. */
@Injectable({ providedIn: 'root' })
export class SchedulePaymentService {
  private readonly http = inject(HttpClient);
  private readonly base =
    addressOfBuild('wholeAddress', apiBases.schedulePayment, environment) + FAMILY;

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
    const url = `${this.base}debitoAutomatico${query(asked)}`;
    return this.http.get<AutomaticDebitState>(url, { headers: headersFor(line) });
  }

  /** Only true offers it. */
  getFlagSchedulePayment(
    product: Pick<SelectedProduct, 'identifier' | 'productID' | 'originSystem'>,
  ): Observable<unknown> {
    const { identifier, productID: paramIdComercio, originSystem } = product;
    const url = `${this.base}flagSchedulePayment`;
    const payload = { paramIdComercio, originSystem };
    return this.http.post(url, { payload }, { headers: headersFor(identifier) });
  }
}

const headersFor = (line: string) => ({
  'Content-Type': 'application/json',
  'ZENTA-ServiceId': headersSchedulePayment.serviceId,
  'ZENTA-Application': headersSchedulePayment.application,
  'ZENTA-PID': headersSchedulePayment.pid,
  'ZENTA-User': line,
});
