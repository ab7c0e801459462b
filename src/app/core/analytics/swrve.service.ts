import { inject, Injectable } from '@angular/core';
import { tell } from '../../platform/analytics-agents';
import { Phone } from '../../platform/phone';

/** Sends events to the engagement service, which exists on phones only: a browser sends nothing. */
@Injectable({ providedIn: 'root' })
export class SwrveService {
  private readonly phone = inject(Phone);

  event(name: string, fields: Readonly<Record<string, unknown>> = {}): void {
    this.send(name, { event_origin: this.phone.kind, ...fields });
  }

  identify(userId: string): void {
    this.send('identify', userId);
  }

  userUpdate(attributes: Readonly<Record<string, unknown>>): void {
    this.send('userUpdate', attributes);
  }

  private send(what: string, details: unknown): void {
    if (this.phone.kind !== 'browser') void tell('swrve', what, details).catch(() => undefined);
  }
}
