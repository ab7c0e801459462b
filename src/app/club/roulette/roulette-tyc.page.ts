import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { clubPagesOnTheWeb } from '../../../environments/club';
import { onePageBack } from '../../core/navigation/one-page-back';
import { FramedTermsComponent } from '../../shared/iframe/framed-terms.component';
import { rouletteEvents } from './roulette-events';

/** Shows the terms of the game. Turning the wheel accepts them; the answers here only lead back. */
@Component({
  selector: 'app-roulette-tyc-page',
  imports: [FramedTermsComponent],
  template: `
    <app-framed-terms
      title="Terminos y condiciones"
      control="back"
      [backTo]="null"
      reported
      [address]="address"
      acceptLabel="Aceptar"
      rejectLabel="Cancelar"
      (answered)="answer($event ? 'aceptar' : 'cancelar')"
      (back)="answer('retroceder')"
    />
  `,
  host: { class: 'ion-page' },
})
export class RouletteTycPage {
  private readonly nav = inject(NavController);
  private readonly pop = onePageBack();
  private readonly events = rouletteEvents();
  protected readonly address = clubPagesOnTheWeb.rouletteTerms;

  protected async answer(how: 'aceptar' | 'cancelar' | 'retroceder'): Promise<void> {
    const event = how === 'retroceder' ? undefined : `zelkoran_club_TyC_${how}_click`;
    this.events.tap('zelkoran club', `t&c-${how}`, event);
    if (!(await this.pop()))
      await this.nav.navigateForward('/intranet/zelkoran-club/club-roulette', { replaceUrl: true });
  }
}
