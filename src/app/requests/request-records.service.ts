import { inject, Injectable } from '@angular/core';
import { SessionEvents } from '../core/session/session-events';
import { StorageService } from '../core/storage/storage.service';
import { StoredValue } from '../core/storage/stored-value';
import { RegulatoryRequest } from '../orders/after-sale/regulatory-request';

const DAYS_LEFT = 'daysRemainingSuspension';
/** Of a year. */
const ALL_DAYS = 60;

/** Why a customer asks. */
export interface RequestReason {
  motiveid: string;
  motivo: string;
}

/** How much of a service goes: all of it, or its internet alone. */
export type Scope = 'all' | 'partial';

/**
 * A suspension, or the cancellation of a service with internet, on its way from the form to its end.
 * "suspension2" is for lines and services without internet.
 */
export interface FirstRequest {
  type: 'suspension' | 'cancellation' | 'suspension2';
  scope: Scope;
  reason: RequestReason;
  /** As the operator gets it. */
  record: RegulatoryRequest;
  /** Whom a sales order names. */
  contact: { email?: string; phone?: string };
  /** On its way, or taken: its end repeats it, and nobody can send it again. */
  isSent?: boolean;
}

/** What was asked for on the second form and filed at once; its end repeats it. */
export interface SecondRequest {
  type: string;
  /** As the customer knows the line or service. */
  service: string;
  /** The add-on that goes. */
  addOn?: string;
  /** Where its summary goes to. */
  email?: string;
  /** Of a change of plan: why it is wanted, and whether it was ordered with one tap. */
  motive?: string;
  isOneClick?: boolean;
}

/** What the menu and the forms of a request hand to the pages after them. */
@Injectable({ providedIn: 'root' })
export class RequestRecordsService {
  private readonly storage = inject(StorageService);
  readonly first = new StoredValue<FirstRequest>(this.storage, 'dataMainForm');
  readonly second = new StoredValue<SecondRequest>(this.storage, 'dataForm');

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      this.first.reset();
      this.second.reset();
    });
  }

  /** Nothing of a request is left for the next one. */
  forget(): void {
    this.first.remove();
    this.second.remove();
  }

  /** How long the line may still be suspended this year. */
  get daysLeft(): number {
    return Number(this.storage.getData(DAYS_LEFT)) || ALL_DAYS;
  }

  /** The back end has not said it of every line; no days at all are for the stopper to tell. */
  keepDaysLeft(days: number | undefined): void {
    if (days) this.storage.setData(DAYS_LEFT, String(days));
    else this.storage.removeData(DAYS_LEFT);
  }
}
