import { inject, Injectable } from '@angular/core';
import { Observable, takeUntil, tap } from 'rxjs';
import { environment } from '../../../environments/environment';
import { ApiService } from '../api/api.service';
import { StorageService } from '../storage/storage.service';
import { SessionEvents } from './session-events';

type PhoneKind = 'android' | 'ios';

export interface PushRegistration {
  /** Every line of the customer. */
  mobileNumbers: string[];
  documentNumber: string;
  /** The phone's push token. */
  token: string;
  device: PhoneKind;
}

/** This phone's registration for push messages. */
@Injectable({ providedIn: 'root' })
export class AuthenticationService {
  private readonly apiService = inject(ApiService);
  private readonly storage = inject(StorageService);
  private readonly ended$ = inject(SessionEvents).ended$;

  /** The push token under which the back end knows this phone. */
  getCurrentFcm(): string | null {
    return this.storage.getData('tokenFCM');
  }

  setTokenFCM(token: string): void {
    this.storage.setData('tokenFCM', token);
  }

  /** Stores the token only when the back end has it. After a failure the next try sends it again. */
  registerFCM(registration: PushRegistration): Observable<unknown> {
    return this.push(registration, 'POST').pipe(
      takeUntil(this.ended$), // else the phone would count as registered, and the next customer would get no messages
      tap(() => this.setTokenFCM(registration.token)),
    );
  }

  openNotification(opened: { uuid: string; device: PhoneKind }): Observable<unknown> {
    return this.push(opened, 'PUT');
  }

  private push(body: object, method: 'POST' | 'PUT'): Observable<unknown> {
    return this.apiService
      .setUrlPathApiAzure(`${environment.apiBases.gatewayHost}api-ne-customer-pushuser-oc/v1/user`)
      .execActionFCM(body, method);
  }
}
