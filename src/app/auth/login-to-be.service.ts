import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, catchError, Observable, of, switchMap, throwError } from 'rxjs';
import { isUnanswered } from '../core/api/unanswered';
import { LoginGatewayApiPaths } from '../core/constants/login-gateway-paths';
import { AuthToBeHttpService } from '../core/session/auth-to-be-http.service';
import { CustomerDocument } from './sign-in-records';

export interface LoginDocumentRequest {
  documentType: string;
  userId: string;
  /** "0" asks only whether the document has an account. */
  flagValidate: '0' | '1';
  password: string;
}

/** Signs in by document, and passes the gateway's verdict on to the password keypad. */
@Injectable({ providedIn: 'root' })
export class LoginServiceToBe {
  private readonly gateway = inject(AuthToBeHttpService);
  readonly statePassword = new BehaviorSubject<'password-valid' | 'password-incorrect' | null>(
    null,
  );

  /**
   * What gives the customer a password answers with a session. When that answer is lost, or tells
   * nothing, whoever can sign in with the password has it all the same.
   */
  withNewPassword(
    call$: Observable<{ jwt?: string } | null>,
    { documentType, documentNumber: userId }: CustomerDocument,
    password: string,
  ): Observable<{ jwt?: string } | null> {
    const signInOr = (failed$: Observable<{ jwt?: string } | null>) =>
      this.loginDocument({ documentType, userId, flagValidate: '1', password }).pipe(
        catchError(() => failed$),
      );
    return call$.pipe(
      switchMap((reply) => (reply?.jwt ? of(reply) : signInOr(of(reply)))),
      catchError((error: unknown) => {
        const failed$ = throwError(() => error);
        return isUnanswered(error) ? signInOr(failed$) : failed$;
      }),
    );
  }

  loginDocument(body: LoginDocumentRequest): Observable<{ jwt?: string } | null> {
    return this.gateway.post(LoginGatewayApiPaths.logindocument, body);
  }
}
