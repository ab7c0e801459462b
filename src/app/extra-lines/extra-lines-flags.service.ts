import { inject, Injectable, signal } from '@angular/core';
import { SessionEvents } from '../core/session/session-events';

/** What the pages of the additional lines tell each other. Nothing of it is stored. */
@Injectable({ providedIn: 'root' })
export class ExtraLinesFlags {
  /** The flow's page has been opened. */
  readonly actual = signal(false);
  /** An invitation went out again; the list of lines says so once, as for the next two. */
  readonly resend = signal(false);
  /** A line has left the plan. */
  readonly desinroll = signal(false);
  /** An invitation has been withdrawn. */
  readonly cancel = signal(false);

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      for (const flag of [this.actual, this.resend, this.desinroll, this.cancel]) flag.set(false);
    });
  }
}
