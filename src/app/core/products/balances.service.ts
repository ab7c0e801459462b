import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable, of, tap } from 'rxjs';
import { Phone } from '../../platform/phone';
import { ApiService } from '../api/api.service';
import { Purpose } from '../api/purpose';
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
  /** The last reply that the customer has seen for each line, with its time in milliseconds since 1970. */
  private readonly seen = new Map<string, { reply: BalancesReply<unknown>; at: number }>();
  /** True when the customer has come back from another app since the stored reply. */
  private hasReturned = false;

  constructor() {
    inject(Phone).resume.subscribe(() => (this.hasReturned = true));
  }

  /** The reply for this line, if it has come already. */
  known<Entry>(line: Line): BalancesReply<Entry> | null {
    const isCached = this.storage.getData(LINE) === keyOf(line);
    return isCached ? this.storage.getJsonData<BalancesReply<Entry>>(REPLY, 'record') : null;
  }

  /** True when the reply for this line is from before a return from another app: a top-up there may have changed it. */
  isOld(line: Line): boolean {
    return this.hasReturned && !!this.known(line);
  }

  /** The last reply that the customer has seen for this line, if that was after `time`. */
  seenSince<Entry>(line: Line, time: number): BalancesReply<Entry> | null {
    const seen = this.seen.get(keyOf(line));
    return seen && seen.at > time ? (seen.reply as BalancesReply<Entry>) : null;
  }

  /** Call it when the balances of this line show. */
  noteSeen(line: Line): void {
    const reply = this.known(line);
    if (reply) this.seen.set(keyOf(line), { reply, at: Date.now() });
  }

  load<Entry>(line: Line): Observable<BalancesReply<Entry>> {
    const known = this.known<Entry>(line);
    return known ? of(known) : this.ask(line);
  }

  /** Asks the back end, even when the balances are known already. */
  ask<Entry>(line: Line, purpose: Purpose = 'ask'): Observable<BalancesReply<Entry>> {
    const { productID, identifier } = line;
    const body = { productID, phone: identifier };
    return this.getInfoProductBalance<BalancesReply<Entry>>(body, purpose).pipe(
      recordBody({ numbers: FIGURES }),
      map(({ body }) => readable(body)),
      tap((body) => {
        this.hasReturned = false;
        this.storage.setJsonData(REPLY, body);
        this.storage.setData(LINE, keyOf(line));
      }),
    );
  }

  private getInfoProductBalance<T>(
    body: { productID: number; phone: string },
    purpose: Purpose,
  ): Observable<HttpResponse<T>> {
    return this.apiService
      .setUrlPathApiAzureTest('api-ne-customer-balances-oc/v1/balances')
      .execPostJsonAzureTest(body, purpose);
  }
}
