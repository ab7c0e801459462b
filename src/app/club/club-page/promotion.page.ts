import { Component } from '@angular/core';
import { clubPagesOnTheWeb } from '../../../environments/club';
import { FramedTermsComponent } from '../../shared/iframe/framed-terms.component';

/** Shows what club members get elsewhere: a page of the operator. */
@Component({
  selector: 'app-promotion-page',
  imports: [FramedTermsComponent],
  template: `
    <app-framed-terms
      title="Beneficios"
      control="back"
      backTo="/intranet/zelkoran-club"
      [address]="address"
    />
  `,
  host: { class: 'ion-page' },
})
export class PromotionPage {
  protected readonly address = clubPagesOnTheWeb.promotions;
}
