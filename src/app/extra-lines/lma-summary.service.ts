import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { SessionEvents } from '../core/session/session-events';
import { LmaConditionApiPaths } from './lma-api-paths';
import { LmaBackEnd, LmaReply } from './lma-back-end.service';
import { LmaConditionRequest, LmaStatusReply } from './lma-records';

/** The last step of an own line, and the address that its summary begins with. */
@Injectable({ providedIn: 'root' })
export class LmaSummaryService {
  private readonly backEnd = inject(LmaBackEnd);
  private readonly email = new BehaviorSubject('');

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.setValueEmail(''));
  }

  aceptConditionV2(request: LmaConditionRequest): LmaReply<LmaStatusReply<{ codigo?: string }>> {
    return this.backEnd.post(LmaConditionApiPaths.acceptConditionV2, request);
  }

  getValueEmail(): Observable<string> {
    return this.email.asObservable();
  }

  setValueEmail(email: string): void {
    this.email.next(email);
  }
}
