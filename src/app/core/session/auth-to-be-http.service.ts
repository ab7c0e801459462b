import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiService } from '../api/api.service';
import { Purpose } from '../api/purpose';
import { LoginGatewayApiPaths } from '../constants/login-gateway-paths';
import { Once } from '../once';
import { RefreshTokenRequest } from './session-records';

export interface CodeSendRequest {
  userId: string;
  mobilephoneormail: string;
  /** "1" for a number that somebody has typed: it may be nobody's, or a company's. */
  flagPIU: '0' | '1';
  typeMessage: string;
  typeLine?: string;
}

/** The sign-in gateway's calls for tokens, one-time codes and captchas. */
@Injectable({ providedIn: 'root' })
export class AuthToBeHttpService {
  private readonly apiService = inject(ApiService);
  private readonly codes = new Once<{ flagOriginLine?: string }>();

  loginOTP(body: { userId: string; codeOtp: string; flagJwt: '0' | '1' }) {
    return this.post<{ jwt: string }>(LoginGatewayApiPaths.loginotp, body, 'send');
  }

  getRefreshToken(body: RefreshTokenRequest, purpose: Purpose) {
    return this.post<{ jwt: string }>(LoginGatewayApiPaths.refreshtoken, body, purpose);
  }

  /** Sends a code. Two quick taps send one code; another customer or contact gets another code. */
  generateCodeOtp(body: CodeSendRequest): Observable<{ flagOriginLine?: string }> {
    return this.codes.run(
      () => this.post(LoginGatewayApiPaths.generatecodeotp, body, 'send'),
      `${body.userId} ${body.mobilephoneormail}`,
    );
  }

  getCaptcha(body: { userId: string }) {
    return this.post<{ image?: string } | null>(LoginGatewayApiPaths.captcha, body, 'ask');
  }

  getValidateCaptcha(body: { userId: string; codeCaptcha: string }) {
    return this.post<unknown>(LoginGatewayApiPaths.validatecaptcha, body, 'send');
  }

  /** Calls any operation of the gateway. */
  post<T>(path: string, body: object, purpose: Purpose): Observable<T> {
    return this.apiService
      .setUrlExternallPathLoginToBe(path)
      .execPostJsonWithHeadersLoginToBe<T>(body, purpose);
  }
}
