import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, catchError, map, Observable, of, throwError } from 'rxjs';
import { isRefusal } from '../core/api/unanswered';
import { orFound } from '../core/api/until-found';
import { LoginGatewayApiPaths } from '../core/constants/login-gateway-paths';
import { SendingService } from '../core/sending.service';
import { AuthToBeHttpService } from '../core/session/auth-to-be-http.service';
import { NewLoaderSupportComponent } from './new-loader-support.component';
import { CustomerDocument } from './sign-in-records';

export interface LoginDocumentRequest {
  documentType: string;
  userId: string;
  /** "0" only asks whether the document has an account; "1" signs in. */
  flagValidate: '0' | '1';
  password: string;
}

/** Milliseconds between sign-ins with a new password: it may not be valid yet, and wrong ones lock the account. */
const PAUSE = 12_000;

/** Signs in by document. `statePassword` tells the keypad whether the password was right. */
@Injectable({ providedIn: 'root' })
export class LoginServiceToBe {
  private readonly gateway = inject(AuthToBeHttpService);
  private readonly sending = inject(SendingService);
  readonly statePassword = new BehaviorSubject<'password-valid' | 'password-incorrect' | null>(
    null,
  );

  /**
   * Sends a registration or a new password; the answer holds a session. When the answer is lost or has no session,
   * signs in with the new password: if that works, the request had arrived.
   */
  withNewPassword(
    send: () => Observable<{ jwt?: string } | null>,
    { documentType, documentNumber: userId }: CustomerDocument,
    password: string,
  ): Observable<{ jwt?: string }> {
    const withSession = map((reply: { jwt?: string } | null) => (reply?.jwt ? reply : undefined));
    const signIn = () =>
      this.loginDocument({ documentType, userId, flagValidate: '1', password }).pipe(
        withSession,
        catchError((error: unknown) =>
          isRefusal(error) ? of(undefined) : throwError(() => error),
        ),
      );
    const lost = (_: boolean, error: unknown) => {
      throw error;
    };
    return this.sending.run(
      () => send().pipe(withSession, orFound({ find: signIn, lost, pause: PAUSE })),
      { instead: NewLoaderSupportComponent },
    );
  }

  loginDocument(body: LoginDocumentRequest): Observable<{ jwt?: string } | null> {
    return this.gateway.post(LoginGatewayApiPaths.logindocument, body, 'ask');
  }
}
