import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { Phone } from '../../platform/phone';
import { SecureStorageService } from './secure-storage.service';
import { StorageService } from './storage.service';

describe('secrets on a phone with an encrypted store', () => {
  const kept = new Map<string, string>();
  const resume = new Subject<void>();
  let hasScreenLock: boolean;
  /** Fault of the encrypted store, although it opens. */
  let fault:
    'fails to take them' | 'fails to give them back' | 'keeps nothing' | 'never answers' | null;

  beforeEach(() => {
    kept.clear();
    hasScreenLock = true;
    fault = null;
    const answer = (value?: unknown) =>
      hasScreenLock ? Promise.resolve(value) : Promise.reject(new Error('locked'));
    const failure = () => Promise.reject(new Error('no key'));
    vi.stubGlobal('pluginDoubles', {
      SecureStore: {
        open: () => answer(),
        get: ({ key }: { key: string }) =>
          fault === 'fails to give them back'
            ? failure()
            : answer({ value: kept.get(key) ?? null }),
        set: ({ key, value }: { key: string; value: string }) => {
          if (fault === 'never answers') return new Promise(() => undefined);
          return fault === 'fails to take them'
            ? failure()
            : answer(fault === 'keeps nothing' || kept.set(key, value));
        },
        remove: ({ key }: { key: string }) => answer(kept.delete(key)),
      },
    });
    const phone = { isNative: true, ready: () => Promise.resolve(), resume };
    TestBed.configureTestingModule({ providers: [{ provide: Phone, useValue: phone }] });
  });
  afterEach(() => vi.unstubAllGlobals());

  it('a new installation does not start with the session of a deleted one', async () => {
    kept.set('refresh_token', 'of the deleted app');
    await expect(TestBed.inject(SecureStorageService).get('refresh_token')).resolves.toBeNull();
  });

  it('move from the plain store into the encrypted one', async () => {
    localStorage.setItem('refresh_token', 'in the clear');
    const secrets = TestBed.inject(SecureStorageService);
    await expect(secrets.get('refresh_token')).resolves.toBe('in the clear');
    expect(localStorage.getItem('refresh_token')).toBeNull();
    expect(kept.get('refresh_token')).toBe('in the clear');
  });

  it.each(['fails to take them', 'fails to give them back', 'keeps nothing'] as const)(
    'stay sealed in the plain store when the encrypted one opens but %s',
    async (found) => {
      localStorage.setItem('refresh_token', 'of an earlier version');
      fault = found;
      const secrets = TestBed.inject(SecureStorageService);
      await expect(secrets.get('refresh_token')).resolves.toBe('of an earlier version');
      await secrets.set('refresh_token', 'next');
      await expect(secrets.get('refresh_token')).resolves.toBe('next');
      expect(localStorage.getItem('refresh_token')).toMatch(/^sealed:/);
    },
  );

  it('keep their latest value when the screen lock is removed and set again', async () => {
    localStorage.setItem('versionApp', '1.10.2');
    const secrets = TestBed.inject(SecureStorageService);
    await secrets.set('refresh_token', 'first');
    hasScreenLock = false;
    resume.next();
    await secrets.set('refresh_token', 'second');
    expect(localStorage.getItem('refresh_token')).toMatch(/^sealed:/);
    await expect(secrets.get('refresh_token')).resolves.toBe('second');
    hasScreenLock = true;
    resume.next();
    await expect(secrets.get('refresh_token')).resolves.toBe('second');
  });

  it('stay gone when they were removed while the store was locked', async () => {
    localStorage.setItem('versionApp', '1.10.2');
    kept.set('refresh_token', 'of the ended session');
    hasScreenLock = false;
    const secrets = TestBed.inject(SecureStorageService);
    await secrets.remove('refresh_token');
    TestBed.inject(StorageService).clearStorage();
    await secrets.set('access_token', 'of the next session');

    hasScreenLock = true;
    resume.next();
    await expect(secrets.get('refresh_token')).resolves.toBeNull();
    await expect(secrets.get('access_token')).resolves.toBe('of the next session');
    expect([...kept]).toEqual([['access_token', 'of the next session']]);
  });

  it('keep the last of several quick changes', async () => {
    localStorage.setItem('versionApp', '1.10.2');
    const secrets = TestBed.inject(SecureStorageService);
    await Promise.all([
      secrets.set('access_token', 'first'),
      secrets.set('access_token', 'second'),
      secrets.set('refresh_token', 'of a session that ends'),
      secrets.remove('refresh_token'),
    ]);
    await expect(secrets.get('access_token')).resolves.toBe('second');
    await expect(secrets.get('refresh_token')).resolves.toBeNull();
    expect([...kept]).toEqual([['access_token', 'second']]);
    expect(Object.keys(localStorage)).toEqual(['versionApp']);
  });

  it('can be read when the app comes back, although an earlier change got no answer', async () => {
    localStorage.setItem('versionApp', '1.10.2');
    const secrets = TestBed.inject(SecureStorageService);
    await secrets.set('refresh_token', 'kept');
    fault = 'never answers';
    void secrets.set('access_token', 'lost');
    await new Promise((begun) => setTimeout(begun));
    fault = null;
    resume.next();
    await expect(secrets.get('refresh_token')).resolves.toBe('kept');
  });
});
