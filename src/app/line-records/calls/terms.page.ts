import { Component, inject, OnInit } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { onBackKey } from '../../core/back-key';
import { TermsService } from '../../core/terms.service';
import { FramedTermsComponent } from '../../shared/iframe/framed-terms.component';
import { CALLS } from '../addresses';
import { WITH_PART } from '../parts/part-route';
import { CallEventsService } from './call-events.service';
import { CallsFlowService } from './calls-flow.service';

/** Shows the terms of one kind of records. The form that opened them waits below. */
@Component({
  selector: 'app-terms-and-conditions-page',
  imports: [FramedTermsComponent],
  template: `
    <app-framed-terms
      title="Tráfico de llamadas"
      control="back"
      [backTo]="null"
      [address]="option.value.termsAndConditionsUrl"
      acceptLabel="Acepto"
      (back)="goBack()"
      (answered)="accept()"
    />
  `,
  host: { class: 'ion-page' },
})
export class CallsTermsPage implements OnInit {
  private readonly nav = inject(NavController);
  private readonly terms = inject(TermsService);
  private readonly events = inject(CallEventsService);
  protected readonly option = inject(CallsFlowService).asked()!;

  constructor() {
    // opens the form directly: one page back would ask for the line again
    onBackKey(() => this.goBack());
  }

  ngOnInit(): void {
    this.events.view('t&c trafico de llamadas');
    this.events.log('tyc_view');
  }

  protected accept(): void {
    this.events.click('acepto');
    this.events.log('tyc_acepto_click');
    this.terms.answer(true);
    this.goBack();
  }

  protected goBack(): void {
    void this.nav.navigateBack(CALLS, WITH_PART);
  }
}
