import { inject, Injectable } from '@angular/core';
import { LoginGatewayApiPaths } from '../../core/constants/login-gateway-paths';
import { AuthToBeHttpService } from '../../core/session/auth-to-be-http.service';
import { ValidateUserRequest } from '../register-https.service';
import { CustomerDocument, RegisterProduct } from '../sign-in-records';

/** Where the gateway knows to reach a customer. */
export interface ValidateUserReply {
  /** "200" when the customer was found. */
  responseCode: string;
  /** The customer's own number; a blank when there is none. */
  phoneNumber?: string;
  mailUser?: string;
  product?: RegisterProduct[];
}

interface AccountRequest extends CustomerDocument {
  /** The document number. */
  userId: string;
}

/** What the sign-in gateway does for customers who cannot sign in. */
@Injectable()
export class RecoverHttpService {
  private readonly gateway = inject(AuthToBeHttpService);

  validateUser(body: ValidateUserRequest) {
    return this.gateway.post<ValidateUserReply>(LoginGatewayApiPaths.validateuser, body);
  }

  changePassword(body: AccountRequest & { newpassword: string }) {
    return this.gateway.post<{ jwt?: string } | null>(LoginGatewayApiPaths.changepassword, body);
  }

  changeMail(body: AccountRequest & { newmail: string }) {
    return this.gateway.post<unknown>(LoginGatewayApiPaths.changemail, body);
  }
}
