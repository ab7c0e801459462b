import { Injectable } from '@angular/core';
import { newUuid } from '../uuid';

/** Storage key for the names of secrets that the phone's encrypted store still holds, but that are no longer valid. */
export const OUTDATED_SECRETS = 'outdatedSecrets';

/** Keys that stay when the storage is cleared: facts about this phone, not about the customer. */
const CLEAR_STORAGE_KEEP_LIST = [
  'versionApp',
  'login',
  'blobstorageurl',
  'IS_ONBOARDING_SHOWED',
  'statusRatingPopup',
  'lockedUsers', // else another customer's sign-in would lift a lock
  OUTDATED_SECRETS, // else a session that has ended could come back
];

/** Remote settings that are stored together, under "configData". */
export interface AppConfigData {
  biometryversion: string | null;
  buyZunfo: boolean;
  urlStore: string;
}

export type StoredKind = 'list' | 'record' | 'text' | 'number' | 'any';

const IS_KIND: Record<StoredKind, (value: unknown) => boolean> = {
  list: Array.isArray,
  record: (value) => !!value && typeof value === 'object' && !Array.isArray(value),
  text: (value) => typeof value === 'string',
  number: (value) => typeof value === 'number',
  any: () => true,
};

/** Stores texts on the phone by their keys. They stay when the app ends. A sign-out removes most of them. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  /** True when nothing was ever stored: the app starts for the first time on this phone. */
  readonly isNewInstallation = localStorage.length === 0;
  /** Texts for which a full phone had no room. They last as long as the app runs. */
  private readonly unkept = new Map<string, string>();

  setData(key: string, text: string): void {
    this.unkept.delete(key);
    try {
      localStorage.setItem(key, text);
    } catch {
      localStorage.removeItem(key); // the older text is no longer valid
      this.unkept.set(key, text);
    }
  }

  /** Replaces `text` by another form of it, unless it has changed meanwhile or the phone is full. */
  rewriteData(key: string, text: string, form: string): void {
    try {
      if (localStorage.getItem(key) === text) localStorage.setItem(key, form);
    } catch {
      // the phone is full: the text stays as it was
    }
  }

  getData(key: string): string | null {
    return this.unkept.get(key) ?? localStorage.getItem(key);
  }

  removeData(key: string): void {
    this.unkept.delete(key);
    localStorage.removeItem(key);
  }

  /** The stored value; null when it is missing, cannot be read, or is not of this kind. */
  getJsonData<T>(key: string, kind: StoredKind): T | null {
    try {
      const value = JSON.parse(this.getData(key) ?? 'null') as T;
      return IS_KIND[kind](value) ? value : null;
    } catch {
      return null;
    }
  }

  setJsonData(key: string, value: unknown): void {
    this.setData(key, JSON.stringify(value));
  }

  clearStorage(more: readonly string[] = []): void {
    this.clearStorageExcept([...CLEAR_STORAGE_KEEP_LIST, ...more]);
  }

  clearStorageExcept(keys: readonly string[]): void {
    const kept = keys.map((key) => [key, this.getData(key)] as const);
    this.unkept.clear();
    localStorage.clear();
    for (const [key, text] of kept) if (text !== null) this.setData(key, text);
  }

  /** Switches that the home writes for its cards and for other flows. */
  setConfigComponentsData(name: string, value: unknown): void {
    this.setJsonData('configComponent', {
      ...this.getJsonData<Record<string, unknown>>('configComponent', 'record'),
      [name]: value,
    });
  }

  getConfigComponentsData(name: string): unknown {
    return this.getJsonData<Record<string, unknown>>('configComponent', 'record')?.[name] ?? null;
  }

  /** Starts a new flow with a new id. All requests of the flow carry the id. */
  setNewServiceID(): void {
    this.setData('ServiceID', newUuid());
  }

  getServiceID(): string | null {
    return this.getData('ServiceID');
  }

  /** Counts another error of the start, and returns how many there were in a row. */
  setLoginAttempt(): number {
    const count = (Number(this.getData('loginAttempt')) || 0) + 1;
    this.setData('loginAttempt', String(count));
    return count;
  }

  /** Ends the count: the next error is the first one again. */
  endLoginAttempts(): void {
    this.removeData('loginAttempt');
  }

  getConfigData(): Partial<AppConfigData> {
    return this.getJsonData<AppConfigData>('configData', 'record') ?? {};
  }

  getConfigDataKey<K extends keyof AppConfigData>(key: K): AppConfigData[K] | null {
    return this.getConfigData()[key] || null;
  }
}
