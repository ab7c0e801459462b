import { inject, Injectable } from '@angular/core';
import { StorageService } from '../../core/storage/storage.service';

const KEY = 'salesZTVapp';

/** The last streaming sale of a TV line that was made on this phone. */
export interface ZunfoLastSale {
  /** Empty where only the account tells of it. */
  salesId: string;
  /** It was the session that comes with the plan. */
  isBenefits: boolean;
}

/** Sales in flight do not say whether they brought the free session or a paid one: this record does. */
@Injectable({ providedIn: 'root' })
export class LastSaleService {
  private readonly storage = inject(StorageService);

  get current(): ZunfoLastSale | null {
    return this.storage.getJsonData(KEY, 'record');
  }

  keep(sale: ZunfoLastSale): void {
    this.storage.setJsonData(KEY, sale);
  }

  /** The customer's account has the free session, and this phone has not sold it. */
  noteFreeSession(): void {
    if (!this.current) this.keep({ salesId: '', isBenefits: true });
  }
}
