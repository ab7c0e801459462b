import { Component, inject, model, output } from '@angular/core';
import { ModalOpenerService } from '../../core/modal/modal-opener.service';
import type { Terms } from './user-terms-screen.component';

/** Boxes for the consents of a registration, each with a link to its text. */
@Component({
  selector: 'app-consents',
  templateUrl: './consents.component.html',
  styleUrl: './consents.component.scss',
})
export class ConsentsComponent {
  /** Consent to privacy policy and terms, without which a registration does not go on. */
  readonly chkPPTyC = model.required<boolean>();
  /** Consent to offers. */
  readonly chkPN = model.required<boolean>();
  /** Text that the customer has opened. */
  readonly opened = output<Terms>();

  private readonly modals = inject(ModalOpenerService);

  protected async read(typeSelectTerm: Terms): Promise<void> {
    this.opened.emit(typeSelectTerm);
    const { ACCEPTED, Terms, TERMS_TITLES, UserTermsScreenComponent } =
      await import('./user-terms-screen.component');
    const label = TERMS_TITLES[typeSelectTerm];
    const modal = await this.modals.open(label, UserTermsScreenComponent, { typeSelectTerm });
    const { role } = await modal.onDidDismiss();
    if (role === ACCEPTED)
      (typeSelectTerm === Terms.promotions ? this.chkPN : this.chkPPTyC).set(true);
  }
}
