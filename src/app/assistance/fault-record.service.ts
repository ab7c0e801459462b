import { inject, Injectable } from '@angular/core';
import { StorageService } from '../core/storage/storage.service';
import { ServiceKinds } from './fault-codes';
import { FaultTypeLabels } from './tickets/use-cases';

/** Storage keys of the notes that the pages of a diagnosis hand to each other. */
type FaultKey =
  | 'involvement'
  | 'reference'
  | 'nationalIdType'
  | 'nationalId'
  | 'usecase'
  | 'productIdentifier'
  | 'firstNameAverias'
  | 'lastNameAverias'
  | 'technology'
  | 'ticketID'
  /** Seconds that a refresh has already run. */
  | 'time_refresh'
  | 'keyIsValidIPTV'
  | 'isAndroid';

/** Storage key of the times at which the waits for tickets end: the phone may end the app meanwhile. */
const TIMES = 'ticketTimes';
const DAY = 86_400_000;

@Injectable({ providedIn: 'root' })
export class FaultRecordService {
  private readonly storage = inject(StorageService);

  /** Time at which a wait ends. A wait that has begun before keeps its end. */
  endOf(wait: string, seconds: number): number {
    const now = Date.now();
    const times = this.storage.getJsonData<Record<string, number>>(TIMES, 'record') ?? {};
    const until = Math.min(times[wait] ?? Infinity, now + seconds * 1000);
    const recent = Object.entries(times).filter(([, time]) => time > now - DAY);
    this.storage.setJsonData(TIMES, { ...Object.fromEntries(recent), [wait]: until });
    return until;
  }

  /** Reads a note. The home network writes JSON text, quotation marks included; the diagnosis plain text. */
  read(key: FaultKey): string | null {
    const value = this.readStorageJson(key);
    return typeof value === 'string' ? value : this.storage.getData(key);
  }

  write(key: FaultKey, text: string | null | undefined): void {
    if (text === null || text === undefined) this.storage.removeData(key);
    else this.storage.setData(key, text);
  }

  /** Customer and service that a ticket is about, as they were noted before the diagnosis. */
  subject() {
    const entry = (key: FaultKey) => ({ key, value: this.read(key) });
    return {
      relatedObject: { involvement: this.read('involvement'), reference: this.read('reference') },
      entries: [entry('nationalIdType'), entry('nationalId'), entry('productIdentifier')],
    };
  }

  get isIptv(): boolean {
    return this.read('keyIsValidIPTV') === 'true';
  }

  /** True for a fault of television over IP. `isIptv` alone may still be set from an earlier diagnosis. */
  get isIptvFault(): boolean {
    return this.isIptv && this.read('involvement') === ServiceKinds.cableTv;
  }

  /** Reads a stored value; text that is not JSON is returned as it is. */
  readStorageJson(key: string): unknown {
    const text = this.storage.getData(key);
    try {
      return JSON.parse(text ?? 'null') as unknown;
    } catch {
      return text;
    }
  }

  /** Merges a record into the stored one; any other value replaces it. */
  mergeStorageJson(key: string, value: unknown): void {
    const isRecord = typeof value === 'object' && value !== null;
    const stored = this.storage.getJsonData<object>(key, 'record');
    this.storage.setJsonData(key, isRecord ? { ...stored, ...value } : value);
  }

  /** Suffix that marks the events about fibre in analytics. */
  getTechnologySuffix(): string {
    return this.read('technology') === 'FTTH' ? '_GP' : '';
  }

  getUseCaseLabel(useCase = this.read('usecase')): string {
    return FaultTypeLabels[useCase ?? ''] ?? '';
  }

  /** Parameters of an event that tells how long something took, in milliseconds. */
  logLoadTime(time?: number, useCase?: string) {
    return {
      tipo_averia: this.getUseCaseLabel(useCase),
      ...(time !== undefined && { tiempo_carga: Math.round(time) }),
    };
  }
}
