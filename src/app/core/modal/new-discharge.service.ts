import { inject, Injectable } from '@angular/core';
import { ModalOpenerService, SHEET } from './modal-opener.service';

/**
 * A line that was activated a few hours ago cannot do much yet. Whoever would start a transaction on
 * a product with `isNewDischarge` shows this notice in its place.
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
