import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { links } from '../../../environments/links';
import { TermsService } from '../../core/terms.service';
import { FramedTermsComponent } from '../../shared/iframe/framed-terms.component';
import { lmaAddress } from '../addresses';

/** Shows the terms for a line that joins, and passes the answer to the summary. */
@Component({
  selector: 'app-lma-terms',
  imports: [FramedTermsComponent],
  template: `
    <app-framed-terms
      control="back"
      [backTo]="summary"
      [address]="termsAndCond"
      acceptLabel="Aceptar"
      (answered)="accept()"
    />
  `,
  host: { class: 'ion-page' },
})
export class LmaTermsComponent {
  private readonly terms = inject(TermsService);
  private readonly nav = inject(NavController);
  protected readonly summary = lmaAddress('summary');
  protected readonly termsAndCond = `${links.servicesSite}/app-convergente/terminos-condiciones-lma`;

  protected accept(): void {
    this.terms.answer(true);
    void this.nav.navigateForward(this.summary, {
      replaceUrl: true,
      animationDirection: 'back',
    });
  }
}
