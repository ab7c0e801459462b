import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { SessionEvents } from '../session/session-events';

/** Place from which the customer asked to reactivate the line. The flow returns there. */
export type AccessOrigin = 'login' | 'home';

/** A request to reactivate a line, while it is filled in. */
export interface ReconnectionFormData {
  selectedOption: { reasonId: string; reasonDes: string } | null;
  email: string | null;
  termsAccepted: boolean;
}

const EMPTY: ReconnectionFormData = { selectedOption: null, email: null, termsAccepted: false };

/** Data that the pages of a reactivation pass to each other. A new request begins with `reset`. */
@Injectable({ providedIn: 'root' })
export class ReconnectionService {
  private readonly formData = new BehaviorSubject(EMPTY);
  private readonly access = new BehaviorSubject<AccessOrigin>('login');
  readonly accessFrom = this.access.asObservable();

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.reset());
  }

  getFormData(): ReconnectionFormData {
    return this.formData.value;
  }

  /** An empty reason or address leaves the earlier one in place. */
  updateFormData(partial: Partial<ReconnectionFormData>): void {
    const current = this.formData.value;
    this.formData.next({
      selectedOption: partial.selectedOption ?? current.selectedOption,
      email: partial.email || current.email,
      termsAccepted: partial.termsAccepted ?? current.termsAccepted,
    });
  }

  reset(): void {
    this.formData.next(EMPTY);
  }

  setAccesIndex(origin: AccessOrigin): void {
    this.access.next(origin);
  }
}
