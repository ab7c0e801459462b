import { inject, Injectable } from '@angular/core';
import { localMoment } from '../../core/dates';
import type { BlockStorageKeys } from '../../core/navigation/router.service';
import { StorageService } from '../../core/storage/storage.service';
import { BLOCK, CodeBlockRecord, momentOf, TokenService } from '../../core/token.service';
import { CodeFlow } from './code-flow';

/** Codes that may be sent, and attempts at them, before the flow closes for a while. */
const CHANCES = 5;
/** Before another code goes to the same address. */
const WAIT = 180_000;

interface ResendCountdownRecord {
  time: string;
  /** Where the code went; older records do not say it. */
  email?: string;
}

/** Counts the codes that a flow sends and the attempts at them. The counts outlive the app. */
@Injectable({ providedIn: 'root' })
export class EmailCodeLimiter {
  private readonly storage = inject(StorageService);
  private readonly tokenService = inject(TokenService);

  /** Asked first: a block that has ended, or a day without a code, begins a new count. */
  isBlocked({ blockToken, blockEmail }: BlockStorageKeys): boolean {
    return (
      this.tokenService.validateStopperToken(blockToken) ||
      this.tokenService.validateStopperEmail(blockEmail)
    );
  }

  /** Until the flow opens again. */
  minutesLeft({ blockToken, blockEmail }: BlockStorageKeys): number {
    const seconds = this.secondsLeft(blockToken) || this.secondsLeft(blockEmail);
    return Math.trunc(seconds / 60);
  }

  /** What the count under one of the flow's keys still allows. */
  chancesLeft(key: string): number {
    return this.storage.getJsonData<CodeBlockRecord>(key, 'record')?.chance ?? CHANCES;
  }

  /** Uses one, and gives what is left. */
  use(key: string): number {
    const chance = Math.max(0, this.chancesLeft(key) - 1);
    this.write(key, { chance, block: false, time: localMoment() });
    return chance;
  }

  renew(key: string): void {
    this.write(key, { chance: CHANCES, block: false, time: new Date().toISOString() });
  }

  /** From now on, also when it is closed already. */
  block(key: string): void {
    const time = localMoment(new Date(Date.now() + BLOCK));
    this.write(key, { chance: this.chancesLeft(key), block: true, time });
  }

  /** Until another code may go to this address. Another address does not wait. */
  secondsToWait({ timeLeft }: CodeFlow, email: string): number {
    const sent = this.storage.getJsonData<ResendCountdownRecord>(timeLeft, 'record');
    const seconds = sent && (sent.email ?? email) === email ? this.secondsLeft(timeLeft) : 0;
    return seconds * 1000 > WAIT ? 0 : seconds; // written while the phone's clock was wrong
  }

  startWait({ timeLeft }: CodeFlow, email: string): void {
    const time = localMoment(new Date(Date.now() + WAIT));
    this.storage.setJsonData(timeLeft, { time, email } satisfies ResendCountdownRecord);
  }

  endWait({ timeLeft }: CodeFlow): void {
    this.storage.removeData(timeLeft);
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
