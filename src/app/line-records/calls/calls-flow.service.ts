import { inject, Injectable, signal } from '@angular/core';
import { SessionEvents } from '../../core/session/session-events';
import { CallsTrafficOption } from './call-options';

/** Request that was sent, with its code. */
export interface SentCallsRequest {
  option: CallsTrafficOption;
  /** Name of the line: "Móvil 987 654 321". */
  service: string;
  code: string;
}

/** Keeps the data that the form passes to the pages that it opens. */
@Injectable({ providedIn: 'root' })
export class CallsFlowService {
  /** Option whose terms are being read. */
  readonly asked = signal<CallsTrafficOption | null>(null);
  readonly sent = signal<SentCallsRequest | null>(null);

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      this.asked.set(null);
      this.sent.set(null);
    });
  }
}
