import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, throwError, timeout } from 'rxjs';
import { ApiService } from '../core/api/api.service';
import { isHandled } from '../core/api/handled-error';
import { listOf, recordReply } from '../core/api/record-reply';
import { LoginGatewayApiPaths } from '../core/constants/login-gateway-paths';
import { keepGeneralParameters } from '../core/general-parameter';
import { AuthToBeHttpService } from '../core/session/auth-to-be-http.service';
import { StorageService } from '../core/storage/storage.service';
import { CustomerDocument, ValidatedUser } from './sign-in-records';

export interface ValidateUserRequest extends CustomerDocument {
  /** E-mail address; empty while only the document is checked, a blank in a recovery. */
  mailUser: string;
  /** "1" checks the document, "2" the e-mail address; "3" asks where a code can go. */
  validationType: '1' | '2' | '3';
}

export interface RegisterRequest extends CustomerDocument {
  /** The document number. */
  userId: string;
  email: string;
  /** Line that got the code; a blank when the identity was checked otherwise. */
  phoneNumber: string;
  password: string;
  validationMethod: 'SMS' | 'RENIEC' | 'FA';
  fullName: string | null;
  lastName: string | null;
  firstName: string | null;
  consentValue: '0' | '1';
  changeRegister: '0';
}

const SOON = 4000;

/** Calls of the registration to the sign-in gateway and its parameter store. */
@Injectable({ providedIn: 'root' })
export class RegisterHttpsService {
  private readonly apiService = inject(ApiService);
  private readonly gateway = inject(AuthToBeHttpService);
  private readonly storage = inject(StorageService);

  validateUser(body: ValidateUserRequest): Observable<ValidatedUser | null> {
    return this.gateway
      .post<ValidatedUser | null>(LoginGatewayApiPaths.validateuser, body, 'ask')
      .pipe(recordReply(), map(inTexts));
  }

  register(body: RegisterRequest): Observable<{ jwt: string }> {
    return this.gateway.post(LoginGatewayApiPaths.register, body, 'send');
  }

  /** Loads a file of parameters. The time in its query keeps cached copies from answering. */
  getJsonGeneralParameter(file: string): Observable<unknown[]> {
    return this.apiService
      .setUrlExternallPathLoginToBeStorage(`${file}?v=${Date.now()}`)
      .execGetJsonWithHeadersLoginToBe();
  }

  /** Loads and stores the general parameters. When that fails or takes too long, the stored ones stay. */
  refreshGeneralParameters(): Observable<void> {
    return this.getJsonGeneralParameter('maintenance/general-parameter.json').pipe(
      timeout(SOON), // the customer waits to sign in, and the stored ones are good enough
      map((list) => keepGeneralParameters(this.storage, list)),
      catchError((error: unknown) => (isHandled(error) ? throwError(() => error) : of(undefined))),
    );
  }
}

/** Turns the numbers of lines into text: the gateway may send them as numbers. */
function inTexts(user: ValidatedUser | null): ValidatedUser | null {
  if (!user) return null;
  const text = JSON.stringify({ ...user, product: listOf(user.product) });
  return JSON.parse(text, (_, value: unknown) =>
    typeof value === 'number' ? String(value) : value,
  ) as ValidatedUser;
}
