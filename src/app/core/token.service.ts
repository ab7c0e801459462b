import { inject, Injectable } from '@angular/core';
import { StorageService } from './storage/storage.service';

/** How many codes a customer may still ask for, or try, in the flow of a partner's offer. */
export interface CodeBlockRecord {
  chance?: number;
  block: boolean;
  /** Of the last write; of a block its end. Local, or with a "Z" in UTC. */
  time: string;
}

const DAY = 86_400_000;
/** So long a block lasts; an end further away was written while the phone's clock was wrong. */
export const BLOCK = 15 * 60_000;

export const momentOf = ({ time }: Pick<CodeBlockRecord, 'time'>): number =>
  new Date(time.replace(' ', 'T')).getTime();

/** Whether too many codes have closed the flow of a partner's offer for a while. */
@Injectable({ providedIn: 'root' })
export class TokenService {
  private readonly storage = inject(StorageService);

  /** By attempts at a code. */
  validateStopperToken(key = 'blockTokenTime'): boolean {
    return this.isBlocked(key);
  }

  /** By codes sent. */
  validateStopperEmail(key = 'blockEmailTime'): boolean {
    return this.isBlocked(key);
  }

  private isBlocked(key: string): boolean {
    const record = this.storage.getJsonData<CodeBlockRecord>(key, 'record');
    if (!record) return false;
    const left = momentOf(record) - Date.now();
    if (record.block && left > 0 && left <= BLOCK) return true;
    if (record.block || left <= -DAY)
      this.storage.setJsonData(key, { chance: 5, block: false, time: new Date().toISOString() });
    return false;
  }
}
