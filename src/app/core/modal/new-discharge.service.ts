import { inject, Injectable } from '@angular/core';
import { ModalOpenerService, SHEET } from './modal-opener.service';

/**
 * Shows the notice that a line is too new for a transaction. Flows open it when the product has `isNewDischarge`, which
 * means that the line was activated less than a day ago.
 */
@Injectable({ providedIn: 'root' })
export class NewDischargeService {
  private readonly modals = inject(ModalOpenerService);

  /** `origin` tells analytics what was refused. */
  async showModal(origin = ''): Promise<void> {
    const { NewDischargeModalComponent } =
      await import('../../shared/notices/new-discharge-modal.component');
    await this.modals.open(
      'Aún no es posible realizar esta transacción',
      NewDischargeModalComponent,
      { origin },
      SHEET,
    );
  }
}
