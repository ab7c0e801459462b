import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { RouterService } from '../../core/navigation/router.service';
import { SelectedProduct } from '../../core/products/product-records';
import { RestrictionsReply } from '../../core/restrictions/restrictions';
import { SessionEvents } from '../../core/session/session-events';
import { CampaignFilter } from '../home/campaigns';
import { OrderedMobileOffer } from '../mobile/mobile-offer';

/** Reason why a plan change has stopped. */
export type StopperReason =
  | 'error'
  | 'pending_suspension'
  | 'pending_baja'
  | 'pending_migracion'
  | 'pending_process'
  | 'pending_debt'
  | 'pending_migracion_cycle';

/** Failure in a step of a plan change. The customer can tell an adviser its code. */
export interface PlanChangeFailure {
  code?: string;
  err?: unknown;
  desc?: string;
  /** "1" while the offers load, "3" when the order was sent. */
  step?: string;
  offer?: OrderedMobileOffer;
}

export type StopperInfo = PlanChangeFailure &
  RestrictionsReply & {
    /** Product that the stopper is about, if not the selected one. */
    line?: SelectedProduct;
  };

/** Keeps the reason why a plan change has stopped, or the ordered plan of a line, for the last page of the flow. */
@Injectable({ providedIn: 'root' })
export class StopperService {
  private readonly router = inject(RouterService);

  readonly selectedStopperInfo = new BehaviorSubject<StopperInfo>({});
  readonly selectedTransactionInfo = new BehaviorSubject<Partial<OrderedMobileOffer>>({});

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      this.setStopperInfo({});
      this.setTransactionInfo({});
    });
  }

  setStopperInfo(info: StopperInfo): void {
    this.selectedStopperInfo.next(info);
  }

  setTransactionInfo(info: Partial<OrderedMobileOffer>): void {
    this.selectedTransactionInfo.next(info);
  }

  /** Opens the stopper in place of the page that cannot go on. */
  openHomeStopper(
    type: StopperReason,
    filter: CampaignFilter,
    info: StopperInfo = {},
  ): Promise<boolean> {
    this.setStopperInfo(info);
    return this.router.navigate(['intranet/store/store-hogar/stopper', type, filter], {
      replaceUrl: true,
    });
  }

  /** Opens the stopper for the plan of a mobile line, also in place of the present page. */
  openMobileStopper(type: StopperReason, info: StopperInfo): Promise<boolean> {
    this.setStopperInfo(info);
    return this.router.navigate(['intranet/store/stopper-segment-capl-mobile', type], {
      replaceUrl: true,
    });
  }
}
