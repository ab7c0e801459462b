import { inject, Injectable } from '@angular/core';
import { SecureStore } from '../../platform/operator-plugins';
import { Phone } from '../../platform/phone';
import { SecretBox } from '../../platform/secret-box';
import { OUTDATED_SECRETS, StorageService } from './storage.service';

const STORE = 'kvr_app_storage';

/** Secrets of a session. They are removed together when it ends. */
export const SESSION_SECRETS = ['jwt_login_tobe', 'access_token', 'refresh_token', 'user_data'];

/**
 * Keeps the session's secrets in the phone's own encrypted store. When that store does not work, the secrets are in the
 * plain store, under the same keys and encrypted by `SecretBox`.
 */
@Injectable({ providedIn: 'root' })
export class SecureStorageService {
  private readonly phone = inject(Phone);
  private readonly storage = inject(StorageService);
  private readonly box = inject(SecretBox);
  /** True when the last attempt to open the phone's own store has succeeded. */
  private usable = false;
  /**
   * True when the phone's own store has opened since the app started. It is then read even if a later attempt fails.
   */
  private openedOnce = false;
  /** The latest opening or change of the store. Reads and the next change wait until it has ended. */
  private latest = this.open();

  constructor() {
    // Android's store opens only on a phone with a screen lock, which the customer may have set or removed meanwhile.
    // This does not wait for earlier changes: one that never gets its answer would block all that follow
    this.phone.resume.subscribe(() => {
      this.latest = this.open();
    });
  }

  get isEncryptedStoreInUse(): boolean {
    return this.usable;
  }

  set(key: string, text: string): Promise<void> {
    return this.inTurn(async () => {
      if (this.usable && (await this.keepInPhone(key, text))) return;
      this.outdate([key]);
      this.storage.setData(key, await this.box.seal(text));
    });
  }

  async get(key: string): Promise<string | null> {
    await this.latest;
    return (await this.fromPhone(key)) ?? this.openPlain(key);
  }

  setJson(key: string, value: unknown): Promise<void> {
    return this.set(key, JSON.stringify(value));
  }

  async getJson<T>(key: string): Promise<T | null> {
    const text = await this.get(key);
    return text === null ? null : (JSON.parse(text) as T);
  }

  /** Removes a secret from both stores. While the phone's own store is closed, the copy there is ignored. */
  remove(key: string): Promise<void> {
    return this.inTurn(async () => {
      this.storage.removeData(key);
      this.outdate([key]);
      if (this.openedOnce) await this.clearOutdated();
    });
  }

  /** Makes a change after all earlier changes, so that the last of two quick changes stays. */
  private inTurn(change: () => Promise<void>): Promise<void> {
    const end = this.latest.then(change);
    this.latest = end.catch(() => undefined);
    return end;
  }

  private async open(): Promise<void> {
    void this.sealLeftovers();
    if (!this.phone.isNative) return;
    await this.phone.ready();
    this.usable = await SecureStore.open({ name: STORE }).then(
      () => true,
      () => false,
    );
    if (!this.usable) return;
    // an iPhone keeps its keychain when the app is deleted: a new installation starts signed out
    if (!this.openedOnce && this.storage.isNewInstallation) this.outdate(SESSION_SECRETS);
    await this.clearOutdated();
    for (const key of SESSION_SECRETS) {
      // a text in the plain store is newer: it was stored while this store was locked or had failed
      const text = await this.openPlain(key);
      if (text !== null) await this.keepInPhone(key, text);
    }
    this.openedOnce = true;
  }

  /**
   * Stores a secret in the phone's own store, and removes it from the plain store. Returns false when the phone's store
   * does not take the secret, or does not give it back.
   */
  private async keepInPhone(key: string, value: string): Promise<boolean> {
    try {
      await SecureStore.set({ key, value });
      if ((await SecureStore.get({ key })).value !== value) return false;
    } catch {
      return false;
    }
    this.storage.removeData(key);
    this.noteOutdated(this.outdated.filter((other) => other !== key));
    return true;
  }

  private get outdated(): string[] {
    return this.storage.getJsonData<string[]>(OUTDATED_SECRETS, 'list') ?? [];
  }

  private noteOutdated(keys: string[]): void {
    if (keys.length) this.storage.setJsonData(OUTDATED_SECRETS, keys);
    else this.storage.removeData(OUTDATED_SECRETS);
  }

  private outdate(keys: readonly string[]): void {
    if (this.phone.isNative) this.noteOutdated([...new Set([...this.outdated, ...keys])]);
  }

  private async clearOutdated(): Promise<void> {
    try {
      for (let [key] = this.outdated; key; [key] = this.outdated) {
        await SecureStore.remove({ key });
        this.noteOutdated(this.outdated.filter((other) => other !== key));
      }
    } catch {
      // the next opening tries again; until then these secrets are not read
    }
  }

  private async fromPhone(key: string): Promise<string | null> {
    if (!this.openedOnce || this.outdated.includes(key)) return null;
    return SecureStore.get({ key }).then(
      ({ value }) => value,
      () => null,
    );
  }

  /**
   * Seals secrets that an earlier version has stored in the clear. Nothing waits for this: the app can read both forms.
   */
  private async sealLeftovers(): Promise<void> {
    for (const key of SESSION_SECRETS) {
      const text = this.storage.getData(key);
      if (text === null || this.box.isSealed(text)) continue;
      const sealed = await this.box.seal(text);
      if (this.box.isLasting) this.storage.rewriteData(key, text, sealed);
    }
  }

  private async openPlain(key: string): Promise<string | null> {
    const text = this.storage.getData(key);
    return text !== null && this.box.isSealed(text) ? this.box.open(text) : text;
  }
}
