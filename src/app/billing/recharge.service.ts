import { inject, Injectable } from '@angular/core';
import { StorageService } from '../core/storage/storage.service';

const RECENT = 'phoneListRecharged';

/** Top-ups of mobile lines. */
@Injectable({ providedIn: 'root' })
export class RechargeService {
  private readonly storage = inject(StorageService);

  /** Keeps the last three numbers that were topped up, the newest at the end. */
  setPhoneListRecharged(line: string): void {
    const recent = this.storage.getJsonData<string[]>(RECENT) ?? [];
    if (!recent.includes(line)) this.storage.setJsonData(RECENT, [...recent, line].slice(-3));
  }
}
