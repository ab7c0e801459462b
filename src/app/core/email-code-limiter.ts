import { inject, Injectable } from '@angular/core';
import { localMoment } from './dates';
import { StorageService } from './storage/storage.service';

/** Codes that may be sent, and attempts to enter one, before the flow is blocked. */
const CHANCES = 5;
/** Milliseconds that a block lasts. A stored end that is further away was written while the phone's clock was wrong. */
const BLOCK = 15 * 60_000;
/** Milliseconds before another code may go to the same address. */
const WAIT = 180_000;
const DAY = 86_400_000;

/** Storage keys for a flow's count of the codes that it has sent, and of the attempts to enter one. */
export interface BlockStorageKeys {
  blockEmail: string;
  blockToken: string;
}

interface CodeBlockRecord {
  chance?: number;
  block: boolean;
  /**
   * The end of a block; without a block, when the record was stored. In local time, or in UTC with a "Z" at the end.
   */
  time: string;
}

interface ResendCountdownRecord {
  time: string;
  /** Address that the code went to, and the line that it is for; missing in older records. */
  email?: string;
  line?: string;
}

export interface WaitKey {
  /** Storage key of the time until which no other code goes to the same address. */
  timeLeft: string;
  /** Line for which the address is proven. */
  line?: string;
}

const momentOf = ({ time }: { time: string }): number => new Date(time.replace(' ', 'T')).getTime();

/** Counts the codes that a flow sends, and the attempts to enter one. The counts stay when the app ends. */
@Injectable({ providedIn: 'root' })
export class EmailCodeLimiter {
  private readonly storage = inject(StorageService);

  /** Call this before the other methods: after a block, or a day without a code, it starts a new count. */
  isBlocked({ blockToken, blockEmail }: BlockStorageKeys): boolean {
    return this.isClosed(blockToken) || this.isClosed(blockEmail);
  }

  /** Minutes until the flow opens again. */
  minutesLeft({ blockToken, blockEmail }: BlockStorageKeys): number {
    const seconds = this.secondsLeft(blockToken) || this.secondsLeft(blockEmail);
    return Math.trunc(seconds / 60);
  }

  /** Number of codes or attempts that are left under one of the flow's keys. */
  chancesLeft(key: string): number {
    return this.storage.getJsonData<CodeBlockRecord>(key, 'record')?.chance ?? CHANCES;
  }

  /** Uses up one code or attempt, and returns how many are left. */
  use(key: string): number {
    const chance = Math.max(0, this.chancesLeft(key) - 1);
    this.write(key, { chance, block: false, time: localMoment() });
    return chance;
  }

  renew(key: string): void {
    this.write(key, { chance: CHANCES, block: false, time: new Date().toISOString() });
  }

  /** Blocks the flow for 15 minutes from now, even when it is blocked already. */
  block(key: string): void {
    const time = localMoment(new Date(Date.now() + BLOCK));
    this.write(key, { chance: this.chancesLeft(key), block: true, time });
  }

  /** Seconds until another code may go to this address. Another address, or another line, does not wait. */
  secondsToWait({ timeLeft, line }: WaitKey, email: string): number {
    const sent = this.storage.getJsonData<ResendCountdownRecord>(timeLeft, 'record');
    const isSame = sent && (sent.email ?? email) === email && (sent.line ?? line) === line;
    const seconds = isSame ? this.secondsLeft(timeLeft) : 0;
    return seconds * 1000 > WAIT ? 0 : seconds; // written while the phone's clock was wrong
  }

  startWait({ timeLeft, line }: WaitKey, email: string): void {
    const time = localMoment(new Date(Date.now() + WAIT));
    this.storage.setJsonData(timeLeft, { time, email, line } satisfies ResendCountdownRecord);
  }

  endWait({ timeLeft }: WaitKey): void {
    this.storage.removeData(timeLeft);
  }

  private isClosed(key: string): boolean {
    const record = this.storage.getJsonData<CodeBlockRecord>(key, 'record');
    if (!record) return false;
    const left = momentOf(record) - Date.now();
    if (record.block && left > 0 && left <= BLOCK) return true;
    if (record.block || left <= -DAY) this.renew(key);
    return false;
  }

  private secondsLeft(key: string): number {
    const record = this.storage.getJsonData<{ time: string }>(key, 'record');
    if (!record) return 0;
    const now = Math.floor(Date.now() / 1000); // records know whole seconds only
    return Math.max(0, Math.trunc(momentOf(record) / 1000 - now));
  }

  private write(key: string, record: CodeBlockRecord): void {
    this.storage.setJsonData(key, record);
  }
}
