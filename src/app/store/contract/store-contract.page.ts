import { Component, computed, inject, input } from '@angular/core';
import { goHome } from '../../core/go-home';
import { onePageBack } from '../../core/navigation/one-page-back';
import { TermsService } from '../../core/terms.service';
import { FramedTermsComponent } from '../../shared/iframe/framed-terms.component';
import { isPartnerTerms, termsPage } from './terms-pages';

/** Shows the terms of a purchase. The page that opened it gets the answer. */
@Component({
  selector: 'app-store-contract',
  imports: [FramedTermsComponent],
  template: `
    <app-framed-terms
      [address]="address()"
      [acceptLabel]="isPartner() ? 'Entendido' : 'Aceptar'"
      [rejectLabel]="isPartner() ? '' : 'Cancelar'"
      (answered)="answer($event)"
    />
  `,
  host: { class: 'ion-page' },
})
export class StoreContractPage {
  readonly type = input.required<string>();

  private readonly onePageBack = onePageBack();
  private readonly terms = inject(TermsService);
  private readonly goHome = goHome();

  protected readonly address = computed(() => termsPage(this.type()));
  protected readonly isPartner = computed(() => isPartnerTerms(this.type()));

  /** Passes the answer to the page that asked, and goes back there. */
  protected async answer(isAccepted: boolean): Promise<void> {
    this.terms.answer(isAccepted);
    if (!(await this.onePageBack())) await this.goHome();
  }
}
