import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { SecureStorageService, SESSION_SECRETS } from '../storage/secure-storage.service';
import { StorageService } from '../storage/storage.service';
import { AuthLoginNative2BeService } from './auth-login-native2be.service';
import { AuthToBeHttpService } from './auth-to-be-http.service';
import { SessionEvents } from './session-events';

const token = (claims: object) => `head.${btoa(JSON.stringify(claims))}.signature`;
const inSeconds = (seconds: number) => Math.floor(Date.now() / 1000) + seconds;

describe('session', () => {
  const replies = new Subject<{ jwt: string }>();
  const getRefreshToken = vi.fn(() => replies);
  let session: AuthLoginNative2BeService;
  let secrets: SecureStorageService;

  beforeEach(async () => {
    getRefreshToken.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        { provide: AuthToBeHttpService, useValue: { getRefreshToken } },
      ],
    });
    session = TestBed.inject(AuthLoginNative2BeService);
    secrets = TestBed.inject(SecureStorageService);
    await secrets.set('refresh_token', 'first');
  });

  it.each([
    {
      name: 'that expires in a second',
      accessToken: () => token({ exp: inSeconds(1) }),
      isValid: true,
    },
    {
      name: 'that expires this very second',
      accessToken: () => token({ exp: inSeconds(0) }),
      isValid: false,
    },
    { name: 'without a time', accessToken: () => token({}), isValid: false },
    { name: 'that cannot be read', accessToken: () => 'no token', isValid: false },
  ])('a token $name is valid: $isValid', async ({ accessToken, isValid }) => {
    vi.useFakeTimers({ toFake: ['Date'] });
    await secrets.set('access_token', accessToken());
    await expect(session.isTokenValid()).resolves.toBe(isValid);
    vi.useRealTimers();
  });

  it.each([
    { name: '16 minutes ahead', minutes: 16 },
    { name: 'an hour behind', minutes: -60 },
  ])('a token lasts its full time on a phone whose clock is $name', async ({ minutes }) => {
    const iat = inSeconds(0);
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + minutes * 60_000 });
    const accessTokenAzure = token({ iat, exp: iat + 900 });
    await session.signIn(token({ accessTokenAzure, refreshTokenAzure: 'its own' }));
    await expect(session.isTokenValid()).resolves.toBe(true);
    vi.setSystemTime(Date.now() + 899_000);
    await expect(session.isTokenValid()).resolves.toBe(true);
    vi.setSystemTime(Date.now() + 1000);
    await expect(session.isTokenValid()).resolves.toBe(false);
    vi.useRealTimers();
  });

  const answerRefresh = async () => {
    await vi.waitFor(() => expect(getRefreshToken).toHaveBeenCalled());
    replies.next({ jwt: token({ accessTokenAzure: 'new', refreshTokenAzure: 'second' }) });
  };

  it('refreshes once for all calls that come meanwhile, and again for a later call', async () => {
    const outcomes = Promise.all([1, 2, 3].map(() => session.refreshSession()));
    await answerRefresh();
    await expect(outcomes).resolves.toEqual(Array(3).fill('refresh-success'));
    await expect(session.getAccessToken()).resolves.toBe('new');
    expect(getRefreshToken).toHaveBeenCalledTimes(1);
    void session.refreshSession();
    await vi.waitFor(() => expect(getRefreshToken).toHaveBeenCalledTimes(2));
  });

  it('leaves nothing in storage when it ends, even while a refresh is running', async () => {
    const storage = TestBed.inject(StorageService);
    const events = TestBed.inject(SessionEvents);
    const seen: string[] = [];
    events.ended$.subscribe(() => seen.push(`ended, ${storage.getData('customerModel')}`));
    events.loginStatusChanged.subscribe((isSignedIn) => seen.push(`signed in: ${isSignedIn}`));
    for (const key of SESSION_SECRETS) await secrets.set(key, 'secret');
    storage.setData('customerModel', '{}');
    storage.setData('versionApp', '1.10.2');

    const refresh = session.refreshSession();
    await vi.waitFor(() => expect(getRefreshToken).toHaveBeenCalled());
    await session.logout();
    await answerRefresh();
    await expect(refresh).resolves.toMatchObject({ value: 'refresh-error' });
    expect(Object.keys(localStorage)).toEqual(['versionApp']);
    expect(seen).toEqual(['ended, null', 'signed in: false']);
  });

  it('stays ended when new tokens have come just before the sign-out', async () => {
    const refresh = session.refreshSession();
    await answerRefresh();
    await session.logout();
    await refresh;
    expect(Object.keys(localStorage)).toEqual([]);
  });

  it('cannot be renewed once the sign-out has begun', async () => {
    const signOut = session.logout();
    void session.refreshSession();
    await vi.waitFor(() => expect(getRefreshToken).toHaveBeenCalled());
    expect(getRefreshToken).toHaveBeenCalledWith(
      expect.objectContaining({ refreshToken: undefined }),
      'ask',
    );
    await signOut;
  });
});
