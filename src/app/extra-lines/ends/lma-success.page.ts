import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Observable } from 'rxjs';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { InternalSpinnerComponent } from '../../shared/loading/internal-spinner.component';
import { ResultComponent } from '../../shared/result/result.component';
import { lmaAddress } from '../addresses';
import { Answer } from '../answer';
import { AskedLine } from '../flow-record.service';
import { LmaOrders } from '../lma-orders.service';
import { LmaOffer } from '../lma-records';
import { isResultOutcome, ResultOutcome } from '../outcomes';
import { OutcomePage } from './outcome-page';
import { RESULT_SCREENS, ResultScreen } from './results';

/** Shows the result of an order, or asks before a line or an invitation changes. */
@Component({
  selector: 'app-lma-success',
  imports: [
    HeaderComponent,
    InternalSpinnerComponent,
    IonButton,
    IonContent,
    NgTemplateOutlet,
    ResultComponent,
  ],
  templateUrl: './lma-success.page.html',
  styleUrl: './lma-success.page.scss',
  host: { class: 'ion-page mz-plain' },
})
export class LmaSuccessComponent extends OutcomePage<ResultOutcome> {
  private readonly orders = inject(LmaOrders);
  protected readonly isShownHere = isResultOutcome;
  protected readonly flowHome = lmaAddress('home');
  protected readonly screen = signal<ResultScreen | null>(null);
  private asked: AskedLine = { phone: '' };
  /** Plan of the line to withdraw, with what it will cost. */
  protected readonly plan = signal<LmaOffer | null>(null);

  protected show(outcome: ResultOutcome): void {
    const { asked, joining, invited } = this.record.current;
    this.asked = asked ?? { phone: '' };
    const screen = RESULT_SCREENS[outcome]({
      asked: this.asked,
      renewal: joining?.now?.renewal,
      invited,
      holder: this.record.holder?.firstName,
    });
    this.screen.set(screen);
    const isQuestion = outcome.startsWith('ask_');
    this.flow.tellView(
      screen.name,
      isQuestion || outcome === 'correct_ma' ? {} : this.way(outcome),
      outcome === 'ask_eln' ? { time: null } : isQuestion ? { time: this.flow.way() } : {},
    );
    if (outcome === 'ask_df') this.loadPlan();
  }

  protected override forget(): void {
    super.forget();
    this.record.keep({ asked: undefined });
  }

  protected goBack(outcome: ResultOutcome): void {
    void this.flow.tell('lma', 'click', 'volver a mi linea', this.way(outcome));
    void this.goHome();
  }

  protected otherLine(outcome: ResultOutcome): void {
    const way =
      outcome === 'correct_ot' ? { dimension5: 'linea de otro titular' } : this.way(outcome);
    void this.flow.tell('lma', 'click', 'afiliar otra linea', way);
    this.addAnother();
  }

  protected goBackAfiliados(): void {
    void this.flow.tell('lma', 'error', 'ver mis afiliados - superaste');
    void this.flow.backTo('affiliates');
  }

  protected desafiliar(): void {
    this.follow(this.orders.withdraw(this.asked));
  }

  protected answer(outcome: ResultOutcome, isYes: boolean): void {
    const isDeletion = outcome === 'ask_eln';
    if (isDeletion)
      void this.flow.tell('Consultas LMA', 'click', `Eliminar - ${isYes ? 'si' : 'no'}`);
    if (!isYes) return void this.flow.backTo('affiliates');
    const { asked } = this;
    this.follow(isDeletion ? this.orders.cancel(asked) : this.orders.resend(asked));
  }

  private follow(order$: Observable<Answer>): void {
    order$.subscribe(({ outcome }) => void this.flow.open(outcome, { replaceUrl: true }));
  }

  private loadPlan(): void {
    this.plan.set(null);
    this.wait
      .during(this.flow.offer(), ({ outcome, body }) => {
        if (outcome !== 'next') return this.flow.open(outcome, { replaceUrl: true });
        return this.plan.set(body!);
      })
      .subscribe();
  }

  private way(outcome: ResultOutcome): GtmDimensions {
    const isForGuest = outcome === 'correct_nl' && !!this.record.current.invited;
    return this.flow.way(isForGuest ? ' - otra persona' : '');
  }
}
