import { Injectable } from '@angular/core';

const MARK = 'sealed:';
const DATABASE = 'mi-zelkoran';
const KEYS = 'keys';

/**
 * Seals texts for a store that anyone on the phone could read. The key cannot be taken out of the
 * browser: it lies in IndexedDB as an object that only encrypts and decrypts.
 */
@Injectable({ providedIn: 'root' })
export class SecretBox {
  private key?: Promise<CryptoKey>;
  /** False when the phone cannot store the key: what it has sealed cannot be opened after the app has ended. */
  isLasting = true;

  isSealed(text: string): boolean {
    return text.startsWith(MARK);
  }

  async seal(text: string): Promise<string> {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const sealed = await crypto.subtle.encrypt(
      { name: 'AES-GCM', iv },
      await this.loadKey(),
      new TextEncoder().encode(text),
    );
    return MARK + btoa(String.fromCharCode(...iv, ...new Uint8Array(sealed)));
  }

  /** Null when the text was sealed with a key that is gone. */
  async open(sealed: string): Promise<string | null> {
    try {
      const bytes = Uint8Array.from(atob(sealed.slice(MARK.length)), (c) => c.charCodeAt(0));
      const text = await crypto.subtle.decrypt(
        { name: 'AES-GCM', iv: bytes.subarray(0, 12) },
        await this.loadKey(),
        bytes.subarray(12),
      );
      return new TextDecoder().decode(text);
    } catch {
      return null;
    }
  }

  /** One key for all callers. Without IndexedDB it lasts as long as the app runs. */
  private loadKey(): Promise<CryptoKey> {
    return (this.key ??= storedKey().catch(() => {
      this.isLasting = false;
      return newKey();
    }));
  }
}

function newKey(): Promise<CryptoKey> {
  return crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
}

async function storedKey(): Promise<CryptoKey> {
  const fresh = await newKey(); // made first: a transaction does not wait for other work
  const opening = indexedDB.open(DATABASE, 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore(KEYS);
  const database = await done(opening);
  const transaction = database.transaction(KEYS, 'readwrite');
  const keys = transaction.objectStore(KEYS);
  const known = (await done(keys.get('secrets'))) as CryptoKey | undefined;
  if (!known) {
    keys.put(fresh, 'secrets');
    // wait until the key is stored: the phone may end the app at any moment
    await new Promise((kept, lost) => {
      transaction.oncomplete = kept;
      transaction.onabort = lost;
    });
  }
  database.close();
  return known ?? fresh;
}

function done<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error ?? new Error('IndexedDB'));
  });
}
