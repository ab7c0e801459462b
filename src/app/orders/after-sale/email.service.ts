import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from '../../core/api/api.service';

export interface MailValue {
  name: string;
  value: unknown;
}

/** What a flow wants to be written, and to whom. */
export interface OrderConfirmationEmail {
  email: string;
  /** The operator's number for the text. */
  template: string;
  characterist: readonly MailValue[];
}

const getGenericRequest = ({ template, characterist, email }: OrderConfirmationEmail) => ({
  type: '2',
  templateID: template,
  characteristic: characterist,
  sender: null,
  receiver: [{ id: null, email, type: '1', relatedParty: { role: 'Operador', name: '' } }],
});

/** Has the operator write to the customer. Nobody waits for it, and nothing depends on it. */
@Injectable({ providedIn: 'root' })
export class EmailService {
  private readonly apiService = inject(ApiService);

  generateEmail(mail: OrderConfirmationEmail): Observable<HttpResponse<unknown>> {
    return this.apiService
      .setUrlExternallPath(
        `${environment.apiBases.certificationGateway}/api-ne-notifications-messages-oc/v1/messages`,
      )
      .execPostJsonAzure(getGenericRequest(mail), 'tell');
  }
}
