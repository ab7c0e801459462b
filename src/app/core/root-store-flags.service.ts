import { inject, Injectable, signal } from '@angular/core';
import { SessionEvents } from './session/session-events';

/** What pages of a flow tell each other across the page stack. Nothing of it is stored. */
@Injectable({ providedIn: 'root' })
export class RootStoreFlags {
  /** The terms are accepted. */
  readonly estado = signal(false);
  /** The flow's page has been opened. */
  readonly actual = signal(false);
  /** An invitation went out again; the list of lines says so once, as for the next two. */
  readonly resend = signal(false);
  /** A line has left the plan. */
  readonly desinroll = signal(false);
  /** An invitation has been withdrawn. */
  readonly cancel = signal(false);
  /** The customer came back with the header's arrow. */
  readonly retroceder = signal(false);

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      const { estado, actual, resend, desinroll, cancel, retroceder } = this;
      for (const flag of [estado, actual, resend, desinroll, cancel, retroceder]) flag.set(false);
    });
  }
}
