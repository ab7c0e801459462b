import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { ApiService } from '../core/api/api.service';
import { LoginGatewayApiPaths } from '../core/constants/login-gateway-paths';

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
  private readonly apiService = inject(ApiService);
  readonly statePassword = new BehaviorSubject<'password-valid' | 'password-incorrect' | null>(
    null,
  );

  loginDocument(body: LoginDocumentRequest): Observable<{ jwt?: string } | null> {
    this.apiService.setUrlExternallPathLoginToBe(LoginGatewayApiPaths.logindocument);
    return this.apiService.execPostJsonWithHeadersLoginToBe(body);
  }
}
