import { inject, Injectable } from '@angular/core';
import { anotherPicked } from '../core/last-pick';
import { SelectedProduct } from '../core/products/product-records';
import { isBundleProduct, isQostInternetProduct } from '../core/products/product-types';
import { ProductService, productKey } from '../core/products/product.service';
import { SessionEvents } from '../core/session/session-events';
import { StorageService } from '../core/storage/storage.service';
import { StoredValue } from '../core/storage/stored-value';
import { RegulatoryRequest } from '../orders/after-sale/regulatory-request';
import { PartialDetailReply } from '../orders/sale-replies';
import type { ChosenPlan } from '../plans/postpaid/chosen-plan.service';
import type { SummaryType } from './request-kinds';
import type { RangeRules } from './calendar/suspension-range';

const DAYS_LEFT = 'daysRemainingSuspension';
/** Days of a year for which a line can be suspended. */
const ALL_DAYS = 60;

/** Reason of a customer's request. */
export interface RequestReason {
  motiveid: string;
  motivo: string;
}

/** How much of a service goes: all of it, or its internet alone. */
export type Scope = 'all' | 'partial';

/** Plans that stay when internet goes: for the home, and for the bundle's lines. */
export interface RemainingPlans {
  home?: PartialDetailReply | null;
  mobile?: PartialDetailReply | null;
}

/** Request that the customer reads once more before it is filed. */
export interface SummaryRequest {
  type: SummaryType;
  scope: Scope;
  /** Product that it is about, as the form has shown it. */
  product: SelectedProduct;
  /** Plans that stay, for a cancellation in part. */
  remaining?: RemainingPlans | null;
  reason: RequestReason;
  /** Record that the operator gets. */
  record: RegulatoryRequest;
  /** Rules by which the days of a suspension were chosen, and can be chosen anew. */
  rules?: RangeRules;
  /** Contact that a sales order names. */
  contact: { email?: string; phone?: string };
  /** True once it is on its way, or taken: nobody can send it again. */
  isSent?: boolean;
  /** True once the operator has it: its end repeats it. */
  isFiled?: boolean;
}

/** Request that was filed without a summary, and has arrived; its end repeats it. */
export interface FiledRequest {
  type: string;
  product: SelectedProduct;
  /** Name by which the customer knows the line or service. */
  service: string;
  /** Add-on that goes. */
  addOn?: string;
  /** Address that its summary goes to. */
  email?: string;
  /** Facts of a change of plan: to which, why it is wanted, and whether it was ordered with one tap. */
  plan?: ChosenPlan;
  motive?: string;
  isOneClick?: boolean;
}

/** A cancellation of everything, on a day that the customer has chosen or at once. */
export interface ScheduledCancellation {
  /** Day as the customer reads it. */
  selectDate?: string;
  initialDateForSuspension?: string;
  email: string;
  motiveId: string;
  contentReason: string;
}

/** Keeps what the menu and the forms of a request hand to the pages after them, for one product. */
@Injectable({ providedIn: 'root' })
export class RequestRecordsService {
  private readonly storage = inject(StorageService);
  private readonly productService = inject(ProductService);
  readonly summary = new StoredValue<SummaryRequest>(this.storage, 'dataMainForm');
  readonly filed = new StoredValue<FiledRequest>(this.storage, 'dataForm');
  readonly scheduled = new StoredValue<ScheduledCancellation>(
    this.storage,
    'dataMainFormCancellation2',
  );
  /** Plans that stay; they are found before the form that asks for them. */
  readonly remaining = new StoredValue<RemainingPlans>(this.storage, 'remainingPlans');

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      for (const record of [this.summary, this.filed, this.scheduled, this.remaining])
        record.reset();
    });
    anotherPicked(this.productService.picked$).subscribe(() => this.forgetUnsent());
  }

  /** Drops the request: nothing of it is left for the next one. */
  forget(): void {
    this.summary.remove();
    this.filed.remove();
  }

  /**
   * Lets a request that the operator does not have be sent again, unless the customer looks at another product.
   */
  reopen(request: SummaryRequest): void {
    const product = this.productService.selectedProduct.current;
    const isStill = !!product && productKey(product) === productKey(request.product);
    this.summary.store(isStill ? request : null);
  }

  /** True when it is known what a product keeps without internet; only the newer back office says it. */
  knowsRemaining(product: SelectedProduct): boolean {
    const { home, mobile } = this.remaining.current ?? {};
    return !isQostInternetProduct(product) || (!!home && (!isBundleProduct(product) || !!mobile));
  }

  /** True when a request has arrived whose end has not been read yet. */
  get isFiled(): boolean {
    return !!this.summary.current?.isFiled || !!this.filed.current;
  }

  /** Days for which the line may still be suspended this year. */
  get daysLeft(): number {
    return Number(this.storage.getData(DAYS_LEFT)) || ALL_DAYS;
  }

  /**
   * Keeps the days that are left. The back end does not say them of every line, and the stopper tells of none
   * at all.
   */
  keepDaysLeft(days: number | undefined): void {
    if (days) this.storage.setData(DAYS_LEFT, String(days));
    else this.storage.removeData(DAYS_LEFT);
  }

  /** Forgets what was not sent, when another product is picked. What is on its way still tells its end. */
  private forgetUnsent(): void {
    if (!this.summary.current?.isSent) this.summary.remove();
    this.scheduled.remove();
    this.remaining.remove();
    this.keepDaysLeft(undefined);
  }
}
