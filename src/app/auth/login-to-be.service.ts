import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { LoginGatewayApiPaths } from '../core/constants/login-gateway-paths';
import { AuthToBeHttpService } from '../core/session/auth-to-be-http.service';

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

  loginDocument(body: LoginDocumentRequest): Observable<{ jwt?: string } | null> {
    return this.gateway.post(LoginGatewayApiPaths.logindocument, body);
  }
}
