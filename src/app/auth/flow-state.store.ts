import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { SessionEvents } from '../core/session/session-events';
import { CodeChannelOption, CustomerDocument } from './sign-in-records';

/** Data that the pages of a sign-in or recovery pass to each other, all of it about one document. */
export interface RecoverFlowState extends CustomerDocument {
  phoneNumber?: string;
  currentEmail?: string;
  emailToUpdate?: string;
  /** Line or address that a one-time code goes to. */
  infoUser?: CodeChannelOption;
  listOptions?: CodeChannelOption[];
  hasMobileLines?: boolean;
  shouldSendOtp?: boolean;
  /** Recovery whose code was accepted: only this one may go on to change the password or the e-mail address. */
  acceptedFor?: 'password-recover' | 'mail-recover';
  /** Step at which password recovery opens. */
  toPasswordStep?: string;
  currentPassword?: string;
}

/** Holds the data of a recovery, in memory only. The pages below "auth-tobe" share one store. */
@Injectable()
export class FlowStateStore {
  private readonly record = new BehaviorSubject<RecoverFlowState | null>(null);

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.record.next(null));
  }

  get state(): RecoverFlowState | null {
    return this.record.value;
  }

  /** Keeps a copy, so that later changes by the caller do not reach the store. */
  setState(state: RecoverFlowState | null): void {
    this.record.next(structuredClone(state));
  }

  toPasswordFlowStep(toPasswordStep: string): void {
    if (this.state) this.setState({ ...this.state, toPasswordStep });
  }
}
