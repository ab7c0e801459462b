import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, firstValueFrom } from 'rxjs';
import { SecureStorageService, SESSION_SECRETS } from '../storage/secure-storage.service';
import { StorageService } from '../storage/storage.service';
import { AuthToBeHttpService } from './auth-to-be-http.service';
import { decodeJwt } from './jwt';
import { SessionEvents } from './session-events';
import { LoginTokenClaims, RefreshOutcome, StoredUserData } from './session-records';

/** Its session, and the password that it was allowed to remember. */
const FORMER_SIGN_IN_SECRETS = ['sessionToken', 'authData'];

/** The customer's session: its tokens, its refresh and its end. */
@Injectable({ providedIn: 'root' })
export class AuthLoginNative2BeService {
  private readonly storage = inject(StorageService);
  private readonly events = inject(SessionEvents);
  private readonly authToBeHttpService = inject(AuthToBeHttpService);
  readonly secureStorage = inject(SecureStorageService);

  /** Whether the session came from a mobile number and a one-time code. */
  readonly isLoginOTP = new BehaviorSubject(this.storage.getData('isLoginOTP') === 'true');
  readonly loginStatusChanged = this.events.loginStatusChanged.asObservable();
  private refreshing?: Promise<RefreshOutcome>;

  setIsLoginOTP(isLoginOTP: boolean): void {
    this.isLoginOTP.next(isLoginOTP);
    this.storage.setData('isLoginOTP', String(isLoginOTP));
  }

  get isLogginOtp(): boolean {
    return this.isLoginOTP.value;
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

  async remainingTimeToken(seconds: number): Promise<boolean> {
    return (await this.secondsLeft()) <= seconds;
  }

  /**
   * Takes over the sign-in token that a sign-in step has stored under "jwt_login_tobe". It fails when
   * that cannot be read: somebody waits for the session.
   */
  async decodeJWTAndSetInfoUser(): Promise<void> {
    const jwt = await this.getJWT();
    if (jwt === null) return;
    const claims = decodeJwt<LoginTokenClaims>(jwt);
    if (!claims) throw new Error('The sign-in token cannot be read.');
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

  /** Callers that come while a refresh runs share its outcome. It never fails; test the token afterwards. */
  refreshSession(): Promise<RefreshOutcome> {
    return (this.refreshing ??= this.refresh().finally(() => (this.refreshing = undefined)));
  }

  /** The end of a session, whatever its token's age: no trace of the customer stays on the phone. */
  async logout(): Promise<void> {
    for (const key of [...SESSION_SECRETS, ...FORMER_SIGN_IN_SECRETS])
      await this.secureStorage.remove(key);
    this.storage.clearStorage();
    this.isLoginOTP.next(false);
    this.events.ended$.next();
    this.events.loginStatusChanged.next(false);
  }

  private async refresh(): Promise<RefreshOutcome> {
    try {
      const [user, refreshToken] = await Promise.all([this.getUserInfo(), this.getRefreshToken()]);
      const { jwt } = await firstValueFrom(
        this.authToBeHttpService.getRefreshToken({
          userId: user?.documentNumber,
          refreshToken: refreshToken ?? undefined,
          documentType: user?.documentType,
          loginType: user?.authenticationFlow.slice(0, 3),
        }),
      );
      const claims = decodeJwt<LoginTokenClaims>(jwt);
      if (!claims) throw new Error('The refreshed token cannot be read.');
      // the customer may have signed out meanwhile: the old session must not live again
      if ((await this.getRefreshToken()) !== refreshToken)
        throw new Error('The session has ended.');
      await this.storeTokens(claims);
      return 'refresh-success';
    } catch (error) {
      return { value: 'refresh-error', error };
    }
  }

  private async storeTokens(claims: LoginTokenClaims): Promise<void> {
    await this.secureStorage.set('access_token', claims.accessTokenAzure);
    await this.secureStorage.set('refresh_token', claims.refreshTokenAzure);
  }

  /** Of the access token; 0 when there is none, or none that can be read. */
  private async secondsLeft(): Promise<number> {
    const token = await this.getAccessToken();
    const { exp } = (token && decodeJwt<{ exp?: number }>(token)) || {};
    return exp ? Math.max(0, exp - Math.floor(Date.now() / 1000)) : 0;
  }
}
