import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** What happens to the session, for those who hold state that belongs to the customer. */
@Injectable({ providedIn: 'root' })
export class SessionEvents {
  /** The storage is cleared: state in memory goes back to its defaults, and writes nothing. */
  readonly ended$ = new Subject<void>();
  /** True after a sign-in has stored the customer, false after the session has ended. */
  readonly loginStatusChanged = new Subject<boolean>();
}
