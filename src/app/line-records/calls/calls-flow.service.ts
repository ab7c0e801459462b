import { inject, Injectable, signal } from '@angular/core';
import { SessionEvents } from '../../core/session/session-events';
import { CallsTrafficOption } from './call-options';

/** What came of a request. */
export interface SentRequest {
  option: CallsTrafficOption;
  /** "Móvil 987 654 321" */
  service: string;
  code: string;
}

/** What the form tells the pages that it opens. */
@Injectable({ providedIn: 'root' })
export class CallsFlowService {
  /** Whose terms are read. */
  readonly asked = signal<CallsTrafficOption | null>(null);
  readonly sent = signal<SentRequest | null>(null);

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      this.asked.set(null);
      this.sent.set(null);
    });
  }
}
