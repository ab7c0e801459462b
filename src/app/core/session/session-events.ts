import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Beginning and end of the session, for services that hold data of the customer. */
@Injectable({ providedIn: 'root' })
export class SessionEvents {
  /** The session has ended, and the storage is cleared. Services reset what they hold in memory, and store nothing. */
  readonly ended$ = new Subject<void>();
  /** True after a sign-in has stored the customer, false after the session has ended. */
  readonly loginStatusChanged = new Subject<boolean>();
}
