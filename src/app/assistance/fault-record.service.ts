import { inject, Injectable } from '@angular/core';
import { StorageService } from '../core/storage/storage.service';
import { ServiceKinds } from './fault-codes';
import { FaultTypeLabels } from './tickets/use-cases';

/** What the pages of a diagnosis hand each other. */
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

@Injectable({ providedIn: 'root' })
export class FaultRecordService {
  private readonly storage = inject(StorageService);

  /** The home network writes JSON text, quotation marks included; the diagnosis plain text. */
  read(key: FaultKey): string | null {
    const value = this.readStorageJson(key);
    return typeof value === 'string' ? value : this.storage.getData(key);
  }

  write(key: FaultKey, text: string | null | undefined): void {
    if (text === null || text === undefined) this.storage.removeData(key);
    else this.storage.setData(key, text);
  }

  /** Whom and which service a ticket is about, as it was noted before the diagnosis. */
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

  /** The flag outlives a diagnosis of another service. */
  get isIptvFault(): boolean {
    return this.isIptv && this.read('involvement') === ServiceKinds.cableTv;
  }

  /** Text that is not JSON stands for itself. */
  readStorageJson(key: string): unknown {
    const text = this.storage.getData(key);
    try {
      return JSON.parse(text ?? 'null') as unknown;
    } catch {
      return text;
    }
  }

  /** A record goes over the one that is stored; anything else takes its place. */
  mergeStorageJson(key: string, value: unknown): void {
    const isRecord = typeof value === 'object' && value !== null;
    const stored = this.storage.getJsonData<object>(key, 'record');
    this.storage.setJsonData(key, isRecord ? { ...stored, ...value } : value);
  }

  /** Analytics tell fibre apart. */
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
