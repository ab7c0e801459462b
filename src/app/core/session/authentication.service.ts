import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable, takeUntil, tap } from 'rxjs';
import { ApiService } from '../api/api.service';
import { PushUserApi } from '../constants/api-bases';
import { SecureStorageService } from '../storage/secure-storage.service';
import { StorageService } from '../storage/storage.service';
import { AuthLoginNative2BeService } from './auth-login-native2be.service';
import { SessionEvents } from './session-events';

/** What the former sign-in knew its sessions by. */
export interface SessionToken {
  /** Which of its pages issued the token. */
  tarvo: boolean;
  sessionToken: string;
}

type PhoneKind = 'android' | 'ios';

export interface PushRegistration {
  /** Every line of the customer. */
  mobileNumbers: string[];
  documentNumber: string;
  /** The phone's push token. */
  token: string;
  device: PhoneKind;
}

/** How the customer signed in, and this phone's registration for push messages. */
@Injectable({ providedIn: 'root' })
export class AuthenticationService {
  private readonly apiService = inject(ApiService);
  private readonly storage = inject(StorageService);
  private readonly secureStorage = inject(SecureStorageService);
  private readonly session = inject(AuthLoginNative2BeService);
  private readonly ended$ = inject(SessionEvents).ended$;

  readonly isLoginOTP = this.session.isLoginOTP;
  readonly sessionToken = new BehaviorSubject<SessionToken | null>(null);

  constructor() {
    this.ended$.subscribe(() => this.sessionToken.next(null));
  }

  setIsLoginOTP(isLoginOTP: boolean): void {
    this.session.setIsLoginOTP(isLoginOTP);
  }

  get isLogginOtp(): boolean {
    return this.isLoginOTP.value;
  }

  async setSessionToken(token: SessionToken): Promise<void> {
    this.sessionToken.next(token);
    await this.secureStorage.setJson('sessionToken', token);
  }

  /** The push token under which the back end knows this phone. */
  getCurrentFcm(): string | null {
    return this.storage.getData('tokenFCM');
  }

  setTokenFCM(token: string): void {
    this.storage.setData('tokenFCM', token);
  }

  /** Notes the token once the back end has it: after a failure the next try sends it again. */
  registerFCM(registration: PushRegistration): Observable<unknown> {
    return this.push(registration, 'POST').pipe(
      takeUntil(this.ended$), // the next customer registers anew
      tap(() => this.setTokenFCM(registration.token)),
    );
  }

  openNotification(opened: { uuid: string; device: PhoneKind }): Observable<unknown> {
    return this.push(opened, 'PUT');
  }

  private push(body: object, method: 'POST' | 'PUT'): Observable<unknown> {
    this.apiService.setUrlPathApiAzure(PushUserApi.uri_general + PushUserApi.endpoint);
    return this.apiService.execActionFCM(body, method);
  }
}
