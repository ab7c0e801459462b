import { inject, Injectable } from '@angular/core';
import { anotherPicked } from '../core/last-pick';
import { SelectedProduct } from '../core/products/product-records';
import { isQostInternetProduct } from '../core/products/product-types';
import { ProductService } from '../core/products/product.service';
import { hasLine } from '../core/products/purchase-line';
import { SessionEvents } from '../core/session/session-events';
import { StorageService } from '../core/storage/storage.service';
import { StoredValue } from '../core/storage/stored-value';
import { RegulatoryRequest } from '../orders/after-sale/regulatory-request';
import { PartialDetailReply } from '../orders/sale-replies';
import type { ChosenPlan } from '../plans/postpaid/chosen-plan.service';
import type { SummaryType } from './request-kinds';

/** Reason of a customer's request. */
export interface RequestReason {
  motiveid: string;
  motivo: string;
}

/** How much of a service a request is about: all of it, or its internet alone. */
export type Scope = 'all' | 'partial';

/** Plans that remain after a cancellation: for the home, and for the bundle's lines. */
export interface RemainingPlans {
  home?: PartialDetailReply | null;
  mobile?: PartialDetailReply | null;
}

/** Request whose summary the customer confirms before it is sent. */
export interface SummaryRequest {
  type: SummaryType;
  scope: Scope;
  /** Product of the request, as the form showed it. */
  product: SelectedProduct;
  /** Plans that remain, for a cancellation of internet alone. */
  remaining?: RemainingPlans | null;
  reason: RequestReason;
  /** Record that the operator gets. */
  record: RegulatoryRequest;
  /** Contact that a sales order names. */
  contact: { email?: string; phone?: string };
}

/** Request that the operator has; the confirmation shows these facts. */
export interface FiledRequest {
  type: string;
  product: SelectedProduct;
  /** The request that its summary has shown, if there was one. */
  summary?: SummaryRequest;
  /** Name by which the customer knows the line or service. */
  service?: string;
  /** Add-on to cancel. */
  addOn?: string;
  /** E-mail address that gets the summary. */
  email?: string;
  /** For a change of plan: the new plan, the reason, and whether it was ordered with one tap. */
  plan?: ChosenPlan;
  motive?: string;
  isOneClick?: boolean;
}

/** Cancellation of a whole service, on a chosen day or at once. */
export interface ScheduledCancellation {
  /** Chosen day, "12/06/2025"; empty for a cancellation at once. */
  selectDate?: string;
  initialDateForSuspension?: string;
  email: string;
  motiveId: string;
  contentReason: string;
}

/** Keeps the data that the menu and the forms of a request pass to the next pages, for one product. */
@Injectable({ providedIn: 'root' })
export class RequestRecordsService {
  private readonly storage = inject(StorageService);
  readonly summary = new StoredValue<SummaryRequest>(this.storage, 'dataMainForm');
  readonly filed = new StoredValue<FiledRequest>(this.storage, 'dataForm');
  readonly scheduled = new StoredValue<ScheduledCancellation>(
    this.storage,
    'dataMainFormCancellation2',
  );
  /** Plans that remain; the pages before the form store them. */
  readonly remaining = new StoredValue<RemainingPlans>(this.storage, 'remainingPlans');
  /** Days for which the line may still be suspended this year. The back end does not tell them for every line. */
  readonly daysLeft = new StoredValue<number>(
    this.storage,
    'daysRemainingSuspension',
    null,
    'number',
  );

  constructor() {
    const unsent = [this.summary, this.scheduled, this.remaining, this.daysLeft];
    inject(SessionEvents).ended$.subscribe(() => {
      for (const record of [this.filed, ...unsent]) record.reset();
    });
    anotherPicked(inject(ProductService).picked$).subscribe(() => {
      for (const record of unsent) record.remove();
    });
  }

  /** False while the plans that remain without internet are missing. Only the newer back office names them. */
  knowsRemaining(product: SelectedProduct): boolean {
    const { home, mobile } = this.remaining.current ?? {};
    return !isQostInternetProduct(product) || (!!home && (!hasLine(product) || !!mobile));
  }
}
