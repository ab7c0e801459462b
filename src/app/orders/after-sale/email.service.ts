import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from '../../core/api/api.service';

export interface MailValue {
  name: string;
  value: unknown;
}

/** A mail that the operator writes: its template, the values for it, and the address. */
export interface OrderConfirmationEmail {
  email: string;
  /** Number of the operator's template, such as "355798". */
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

/** Asks the operator to send a mail to the customer. No flow waits for it or depends on it. */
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
