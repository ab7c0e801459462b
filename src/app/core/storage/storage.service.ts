import { Injectable } from '@angular/core';
import { newUuid } from '../uuid';

/** Keys under which the phone's encrypted store may still hold what no longer counts. */
export const OUTDATED_SECRETS = 'outdatedSecrets';

/** What a clearing leaves in place: facts about this phone, not about the customer. */
const CLEAR_STORAGE_KEEP_LIST = [
  'versionApp',
  'login',
  'blobstorageurl',
  'IS_ONBOARDING_SHOWED',
  'statusRatingPopup',
  'lockedUsers', // else a sign-in would lift the lock of somebody else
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

/** The phone's store of texts by their keys. It outlives the app, and a sign-out clears it. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  /** Nothing has ever been stored: the app starts for the first time on this phone. */
  readonly isNewInstallation = localStorage.length === 0;
  /** What a full phone has no room for lives as long as the app runs. */
  private readonly unkept = new Map<string, string>();

  setData(key: string, text: string): void {
    this.unkept.delete(key);
    try {
      localStorage.setItem(key, text);
    } catch {
      localStorage.removeItem(key); // an older text, which there was room for, counts no longer
      this.unkept.set(key, text);
    }
  }

  /** Keeps a text in another form, unless it has changed meanwhile or a full phone has no room for that. */
  rewriteData(key: string, text: string, form: string): void {
    try {
      if (localStorage.getItem(key) === text) localStorage.setItem(key, form);
    } catch {
      // it stays as it was
    }
  }

  getData(key: string): string | null {
    return this.unkept.get(key) ?? localStorage.getItem(key);
  }

  removeData(key: string): void {
    this.unkept.delete(key);
    localStorage.removeItem(key);
  }

  /** What cannot be read, or is of another kind than asked for, counts as missing. */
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

  /** All requests of one flow carry the same id. */
  setNewServiceID(): void {
    this.setData('ServiceID', newUuid());
  }

  getServiceID(): string | null {
    return this.getData('ServiceID');
  }

  /** Counts the reloads that follow an error, and gives the new count. */
  setLoginAttempt(): number {
    const count = (Number(this.getData('loginAttempt')) || 0) + 1;
    this.setData('loginAttempt', String(count));
    return count;
  }

  /** The next error is a first one. */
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
