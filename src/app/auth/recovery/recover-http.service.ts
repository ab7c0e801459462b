import { inject, Injectable } from '@angular/core';
import { LoginGatewayApiPaths } from '../../core/constants/login-gateway-paths';
import { AuthToBeHttpService } from '../../core/session/auth-to-be-http.service';
import { CustomerDocument } from '../sign-in-records';

interface AccountRequest extends CustomerDocument {
  /** The document number. */
  userId: string;
}

/** Calls to the sign-in gateway for customers who cannot sign in. */
@Injectable()
export class RecoverHttpService {
  private readonly gateway = inject(AuthToBeHttpService);

  changePassword(body: AccountRequest & { newpassword: string }) {
    return this.gateway.post<{ jwt?: string } | null>(
      LoginGatewayApiPaths.changepassword,
      body,
      'send',
    );
  }

  changeMail(body: AccountRequest & { newmail: string }) {
    return this.gateway.post<unknown>(LoginGatewayApiPaths.changemail, body, 'send');
  }
}
