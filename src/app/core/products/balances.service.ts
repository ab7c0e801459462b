import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable, of, tap } from 'rxjs';
import { ApiService } from '../api/api.service';
import { listOf, recordBody } from '../api/record-reply';
import { StorageService } from '../storage/storage.service';
import { PrepaidBalance } from './product-records';

/** Reply of the balances back end. `Entry` has the fields of a balance that the caller reads. */
export interface BalancesReply<Entry> {
  balances?: Entry[];
  prepaidBalance?: PrepaidBalance | null;
}

/** Fields of a balance that say how much data the plan includes. */
export interface Allowance {
  group: string;
  name: string;
  category: string;
  /** Allowance in MB. */
  maxValue: number;
}

const HIGH_SPEED = ['Datos en Alta Velocidad', 'Datos Libres', 'Datos'];

/** The data of the line's plan in GB, with one decimal; 0 when it is unlimited or unknown. */
export function planGigabytes(balances: readonly Allowance[]): number {
  const data = balances.find(
    ({ group, name, category }) =>
      group === 'Plan' && HIGH_SPEED.includes(name) && category !== 'Ilimitado',
  );
  return Math.round((Number(data?.maxValue) || 0) / 102.4) / 10;
}

const FIGURES = ['maxValue', 'consumptionValue', 'consumptionPercentage', 'durationTime'];

const REPLY = 'infoServiceProductBalance';
const LINE = 'infoServiceProductBalanceLine';

interface Line {
  productID: number;
  identifier: string;
}

const keyOf = ({ productID, identifier }: Line) => `${productID} ${identifier}`;

/** Completes the reply. Fails when it says nothing about balances, so that it is not stored. */
function readable<Entry>(body: BalancesReply<Entry> | null): BalancesReply<Entry> {
  const { balances, prepaidBalance } = body ?? {};
  if (!balances && !prepaidBalance) throw new Error('No balances in the reply.');
  const isKnown = !Number.isNaN(Number.parseFloat(String(prepaidBalance?.amount)));
  return {
    ...body,
    balances: listOf(balances),
    prepaidBalance: isKnown ? { ...prepaidBalance!, amount: Number(prepaidBalance!.amount) } : null,
  };
}

/** Asks for a line's balances once, and stores the reply together with its line. */
@Injectable({ providedIn: 'root' })
export class BalancesService {
  private readonly storage = inject(StorageService);
  private readonly apiService = inject(ApiService);
  /** True once the customer has seen the stored reply. It may have come for a page that shows something else. */
  private isSeen = false;

  /** The reply for this line, if it has come already. */
  known<Entry>(line: Line): BalancesReply<Entry> | null {
    const isCached = this.storage.getData(LINE) === keyOf(line);
    return isCached ? this.storage.getJsonData<BalancesReply<Entry>>(REPLY, 'record') : null;
  }

  /** The reply for this line, if the customer has seen it. */
  seen<Entry>(line: Line): BalancesReply<Entry> | null {
    return this.isSeen ? this.known(line) : null;
  }

  /** Call it when the balances of this line show. */
  noteSeen(line: Line): void {
    if (this.known(line)) this.isSeen = true;
  }

  load<Entry>(line: Line): Observable<BalancesReply<Entry>> {
    const known = this.known<Entry>(line);
    return known ? of(known) : this.ask(line);
  }

  /** Asks the back end, even when the balances are known already. */
  ask<Entry>(line: Line): Observable<BalancesReply<Entry>> {
    const { productID, identifier } = line;
    return this.getInfoProductBalance<BalancesReply<Entry>>({ productID, phone: identifier }).pipe(
      recordBody({ numbers: FIGURES }),
      map(({ body }) => readable(body)),
      tap((body) => {
        this.storage.setJsonData(REPLY, body);
        this.storage.setData(LINE, keyOf(line));
        this.isSeen = false;
      }),
    );
  }

  private getInfoProductBalance<T>(body: {
    productID: number;
    phone: string;
  }): Observable<HttpResponse<T>> {
    return this.apiService
      .setUrlPathApiAzureTest('api-ne-customer-balances-oc/v1/balances')
      .execPostJsonAzureTest(body, 'ask');
  }
}
