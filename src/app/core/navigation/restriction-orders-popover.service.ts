import { inject, Injectable } from '@angular/core';
import { GIVEN_UP, ModalOpenerService } from '../modal/modal-opener.service';
import { OrderDebtValidation } from '../restrictions/restrictions';
import { StartUpService } from '../start-up/start-up.service';

/** Opens a notice above a page that says why the customer cannot use the page yet. */
@Injectable({ providedIn: 'root' })
export class RestrictionOrdersPopoverService {
  private readonly modals = inject(ModalOpenerService);
  private readonly startUp = inject(StartUpService);

  async openModalRestrictionOrders(
    validation: OrderDebtValidation,
    destiny: string,
  ): Promise<void> {
    const { StopperGenericComponent } =
      await import('../../shared/stoppers/stopper-generic.component');
    const modal = await this.modals.open('Aviso', StopperGenericComponent, { validation, destiny });
    const { data, role } = await modal.onDidDismiss<boolean>();
    if (!data && role !== GIVEN_UP) this.startUp.open(); // the customer cannot use the page below
  }
}
