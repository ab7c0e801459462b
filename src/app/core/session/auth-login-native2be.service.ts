import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, firstValueFrom } from 'rxjs';
import { Purpose } from '../api/purpose';
import { knowsProducts } from '../products/has-product';
import { SecureStorageService, SESSION_SECRETS } from '../storage/secure-storage.service';
import { StorageService } from '../storage/storage.service';
import { AuthToBeHttpService } from './auth-to-be-http.service';
import { isSignedInByNumber, noteSignedInByNumber } from './by-number';
import { decodeJwt } from './jwt';
import { SessionEvents } from './session-events';
import { LoginTokenClaims, RefreshOutcome, StoredUserData } from './session-records';

/** Secrets that the former sign-in has left on the phone: its token, and a remembered password. */
const FORMER_SECRETS = ['sessionToken', 'authData'];

const LIFE = 'accessTokenLife';

/** When the access token came, and when it ends, both by the phone's own clock: that clock may be wrong. */
interface TokenLife {
  /** The token's end as the token names it, in seconds since 1970. Shows to which token this record belongs. */
  exp: number;
  /** Both in seconds since 1970. */
  from: number;
  until: number;
}

/** Keys that a sign-in has stored for the new session. They stay when the former session is cleared. */
const OF_THE_NEW_SESSION = [
  'jwt_login_tobe',
  'valueDepthValidateProducConvergent',
  'startTimeLoadingLogin',
  'appOpening',
  'getMainApp',
  'baseUrlLoginToBe',
];

interface TokenTimes {
  iat?: number;
  exp?: number;
}

const now = () => Math.floor(Date.now() / 1000);

/** The customer's session: its tokens, its refresh and its end. */
@Injectable({ providedIn: 'root' })
export class AuthLoginNative2BeService {
  private readonly storage = inject(StorageService);
  private readonly events = inject(SessionEvents);
  private readonly authToBeHttpService = inject(AuthToBeHttpService);
  readonly secureStorage = inject(SecureStorageService);

  /** True when the customer has signed in with a mobile number and a one-time code. */
  readonly isLoginOTP = new BehaviorSubject(isSignedInByNumber(this.storage));
  private refreshing?: Promise<RefreshOutcome>;
  /** Number of sessions that have ended since the app started. */
  private ended = 0;

  setIsLoginOTP(isLoginOTP: boolean): void {
    this.isLoginOTP.next(isLoginOTP);
    noteSignedInByNumber(this.storage, isLoginOTP);
  }

  getJWT(): Promise<string | null> {
    return this.secureStorage.get('jwt_login_tobe');
  }

  getAccessToken(): Promise<string | null> {
    return this.secureStorage.get('access_token');
  }

  getRefreshToken(): Promise<string | null> {
    return this.secureStorage.get('refresh_token');
  }

  getUserData(): Promise<StoredUserData | null> {
    return this.secureStorage.getJson<StoredUserData>('user_data');
  }

  getUserInfo(): Promise<StoredUserData | null> {
    return this.getUserData().catch(() => null);
  }

  async isTokenValid(): Promise<boolean> {
    return (await this.secondsLeft()) > 0;
  }

  isAuthenticated(): Promise<boolean> {
    return this.isTokenValid();
  }

  /** Signs in with this token. Fails when it cannot be read, and never uses an older, stored token instead. */
  async signIn(jwt: string | undefined): Promise<void> {
    await this.storeJWT(jwt);
    await this.decodeJWTAndSetInfoUser();
  }

  /** The first half of `signIn`, for a flow that shows another page before the session begins. */
  async storeJWT(jwt: string | undefined): Promise<void> {
    if (!jwt || !decodeJwt(jwt)) throw new Error('The sign-in token cannot be read.');
    await this.secureStorage.set('jwt_login_tobe', jwt);
  }

  /**
   * Begins the session with the sign-in token that is stored under "jwt_login_tobe": the second half of `signIn`. Fails
   * when the token cannot be read.
   */
  async decodeJWTAndSetInfoUser(): Promise<void> {
    const jwt = await this.getJWT();
    if (jwt === null) return;
    const claims = decodeJwt<LoginTokenClaims>(jwt);
    if (!claims) throw new Error('The sign-in token cannot be read.');
    await this.endFormerSession();
    await this.storeTokens(claims);
    await this.setUserInfo(claims);
  }

  async setUserInfo(claims: LoginTokenClaims): Promise<void> {
    await this.secureStorage.setJson('user_data', {
      ...claims,
      documentNumber: claims.sub,
      name: claims.fullName,
      registerDate: claims.iat,
      phoneNumber: claims.phone,
      expirateDateToken: claims.exp,
      email: claims.mailUser,
      authenticationFlow: claims.accessMethod,
      documentType: claims.documentType || 'DNI',
    } satisfies StoredUserData);
    this.events.loginStatusChanged.next(true);
  }

  /**
   * Renews the tokens. Calls that come meanwhile share the outcome. The promise never rejects: check `isTokenValid`
   * afterwards. With "poll" no page opens for a missing network.
   */
  refreshSession(purpose: 'ask' | 'poll' = 'ask'): Promise<RefreshOutcome> {
    return (this.refreshing ??= this.refresh(purpose).finally(() => (this.refreshing = undefined)));
  }

  /** Ends the session, also when its token has expired. No trace of the customer stays on the phone. */
  async logout(): Promise<void> {
    await this.forgetSecrets([...SESSION_SECRETS, ...FORMER_SECRETS]);
    this.storage.clearStorage();
    this.isLoginOTP.next(false);
    this.events.ended$.next();
    this.events.loginStatusChanged.next(false);
  }

  /** Clears a former session when somebody signs in: the new customer must see nothing of the former customer. */
  private async endFormerSession(): Promise<void> {
    const hasSession = (await this.getRefreshToken()) !== null;
    if (!hasSession && !knowsProducts(this.storage)) return;
    await this.forgetSecrets(
      [...SESSION_SECRETS, ...FORMER_SECRETS].filter((key) => !OF_THE_NEW_SESSION.includes(key)),
    );
    this.storage.clearStorage(OF_THE_NEW_SESSION);
    this.isLoginOTP.next(false);
    this.events.ended$.next();
  }

  private async forgetSecrets(keys: readonly string[]): Promise<void> {
    this.ended++;
    // all calls start at once, so that a refresh that begins now finds no token
    await Promise.all(keys.map((key) => this.secureStorage.remove(key)));
  }

  private async refresh(purpose: Purpose): Promise<RefreshOutcome> {
    const { ended } = this;
    try {
      const [user, refreshToken] = await Promise.all([this.getUserInfo(), this.getRefreshToken()]);
      const { jwt } = await firstValueFrom(
        this.authToBeHttpService.getRefreshToken(
          {
            userId: user?.documentNumber,
            refreshToken: refreshToken ?? undefined,
            documentType: user?.documentType,
            loginType: user?.authenticationFlow.slice(0, 3),
          },
          purpose,
        ),
      );
      const claims = decodeJwt<LoginTokenClaims>(jwt);
      if (!claims) throw new Error('The refreshed token cannot be read.');
      // the customer may have signed out meanwhile: the old session must not come back
      if (ended !== this.ended) throw new Error('The session has ended.');
      await this.storeTokens(claims);
      return 'refresh-success';
    } catch (error) {
      return { value: 'refresh-error', error };
    }
  }

  private async storeTokens(claims: LoginTokenClaims): Promise<void> {
    // both calls start at once, so that a sign-out that begins now comes after both and removes both tokens
    await Promise.all([
      this.secureStorage.set('access_token', claims.accessTokenAzure),
      this.secureStorage.set('refresh_token', claims.refreshTokenAzure),
    ]);
    const { exp, iat = claims.iat } = decodeJwt<TokenTimes>(claims.accessTokenAzure) ?? {};
    if (!exp || !iat) return this.storage.removeData(LIFE);
    const from = now();
    this.storage.setJsonData(LIFE, { exp, from, until: from + exp - iat } satisfies TokenLife);
  }

  /** Seconds until the access token ends; 0 when it is missing or cannot be read. */
  private async secondsLeft(): Promise<number> {
    const token = await this.getAccessToken();
    const { exp } = (token && decodeJwt<TokenTimes>(token)) || {};
    if (!exp) return 0;
    const life = this.storage.getJsonData<TokenLife>(LIFE, 'record');
    if (life?.exp !== exp) return Math.max(0, exp - now());
    // the clock was set back meanwhile: the token's age is unknown
    return now() < life.from ? 0 : Math.max(0, life.until - now());
  }
}
