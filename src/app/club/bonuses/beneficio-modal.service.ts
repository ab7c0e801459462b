import { inject, Injectable } from '@angular/core';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';

/** Opens the explanation of the bonuses above the page. */
@Injectable({ providedIn: 'root' })
export class BeneficioModalService {
  private readonly modals = inject(ModalOpenerService);

  async open(): Promise<void> {
    const { BeneficioModalComponent } = await import('./beneficio-modal.component');
    await this.modals.open(
      'Beneficios Zelkoran',
      BeneficioModalComponent,
      {},
      { cssClass: 'mz-sheet' },
    );
  }
}
