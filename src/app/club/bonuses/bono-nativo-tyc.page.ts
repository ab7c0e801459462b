import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { onePageBack } from '../../core/navigation/one-page-back';
import { TermsService } from '../../core/terms.service';
import { ClauseTermsComponent } from '../../shared/terms/clause-terms.component';

const BONUS = '/intranet/summary/benefits';

/** Shows the terms of a bonus. */
@Component({
  selector: 'app-bono-nativo-tyc',
  imports: [ClauseTermsComponent],
  template: `
    <app-clause-terms
      file="BONONATIVO_TYC"
      [isOneText]="true"
      [backButton]="backButton"
      (accepted)="acceptTyc()"
    />
  `,
  host: { class: 'ion-page' },
})
export class BonoNativoTycComponent {
  private readonly nav = inject(NavController);
  private readonly pop = onePageBack();
  private readonly terms = inject(TermsService);
  protected readonly backButton = BONUS;

  protected async acceptTyc(): Promise<void> {
    this.terms.answer(true);
    if (!(await this.pop())) await this.nav.navigateForward(BONUS, { replaceUrl: true });
  }
}
