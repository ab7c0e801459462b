import { inject, Injectable } from '@angular/core';
import { map, Observable, of, tap } from 'rxjs';
import { StorageService } from '../storage/storage.service';
import { ProductService } from './product.service';

/** The answer of the balances back end; other cards read it from storage as it came. */
export interface BalancesReply<Entry> {
  balances?: Entry[];
  prepaidBalance?: unknown;
}

const REPLY = 'infoServiceProductBalance';
const LINE = 'infoServiceProductBalanceLine';

/** Asks for a line's balances once, and keeps the reply together with the line it belongs to. */
@Injectable({ providedIn: 'root' })
export class BalancesService {
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);

  load<Entry>(line: { productID: number; identifier: string }): Observable<BalancesReply<Entry>> {
    const { productID, identifier } = line;
    const key = `${productID} ${identifier}`;
    const isCached = this.storage.getData(LINE) === key;
    const known = isCached ? this.storage.getJsonData<BalancesReply<Entry>>(REPLY) : null;
    if (known) return of(known);
    return this.productService
      .getInfoProductBalance<BalancesReply<Entry>>({ productID, phone: identifier })
      .pipe(
        map(({ body }) => body ?? {}),
        tap((body) => {
          this.storage.setJsonData(REPLY, body);
          this.storage.setData(LINE, key);
        }),
      );
  }
}
