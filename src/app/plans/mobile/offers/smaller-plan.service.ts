import { inject, Injectable } from '@angular/core';
import { ModalOpenerService } from '../../../core/modal/modal-opener.service';
import type { MobileOffer } from '../mobile-offer';
import type { PlanChange } from '../plan-change';

/** Asks whether the customer really wants a smaller plan. */
@Injectable({ providedIn: 'root' })
export class SmallerPlanService {
  private readonly modals = inject(ModalOpenerService);

  /** Asks before the smaller plans show; with `selectedOffer`, before the customer orders it. */
  async confirm(change: PlanChange, selectedOffer: MobileOffer | null = null): Promise<boolean> {
    const { SmallerPlanSheetComponent } = await import('./smaller-plan-sheet.component');
    const modal = await this.modals.open(
      'Confirmación',
      SmallerPlanSheetComponent,
      { selectedOffer, change },
      { cssClass: 'mz-sheet' },
    );
    return (await modal.onDidDismiss<boolean>()).data === true;
  }
}
