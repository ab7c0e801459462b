import { Component, computed, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Observable, of, Subscription, switchMap } from 'rxjs';
import { onBackKey } from '../../core/back-key';
import { MainRoutes } from '../../core/constants/main-routes';
import { goHome } from '../../core/go-home';
import { whileInView } from '../../core/in-view';
import { lmaAddress } from '../addresses';
import { Answer } from '../answer';
import { FlowRecord } from '../flow-record.service';
import { LmaFlow } from '../lma-flow.service';
import { LmaFrameComponent } from '../lma-frame.component';
import { LmaOffer } from '../lma-records';
import { benefitTexts, iconFile, speedTexts } from '../offer-texts';
import { Waiting } from '../waiting';

/** First page of the flow: the discounted plan, and buttons to add a line or to list the lines. */
@Component({
  selector: 'app-lma-home',
  imports: [LmaFrameComponent],
  templateUrl: './lma-home.page.html',
  styleUrl: './lma-home.page.scss',
  host: { class: 'ion-page' },
})
export class LmaHomeComponent {
  private readonly flow = inject(LmaFlow);
  private readonly record = inject(FlowRecord);
  private readonly nav = inject(NavController);

  protected readonly home = `/${MainRoutes.home}`;
  protected readonly icon = iconFile;
  protected readonly wait = new Waiting();
  protected readonly offer = signal<LmaOffer | null>(null);
  protected readonly speed = computed(() => speedTexts(this.offer()?.offerDetail));
  protected readonly benefits = computed(() => benefitTexts(this.offer()?.offerDetail));
  protected readonly isExpanded = signal(false);

  constructor() {
    const leave = goHome();
    onBackKey(() => void leave());
    whileInView(() => {
      this.flow.tellView('lma - paso 1');
      this.isExpanded.set(false);
      this.record.begin();
      return this.load();
    });
  }

  protected seeMore(): void {
    this.isExpanded.update((isExpanded) => !isExpanded);
    void this.flow.tell('lma', 'click', this.isExpanded() ? 'ver mas' : 'ver menos');
  }

  protected affiliate(): void {
    void this.flow.tell('lma', 'click', 'afilia una linea');
    this.wait
      .during(this.flow.checkHolder(), ({ outcome }) =>
        this.flow.open(outcome, { replaceUrl: outcome !== 'correct_ma' }),
      )
      .subscribe();
  }

  protected seeAffiliates(): void {
    void this.flow.tell('lma', 'click', 'tus afiliados e invitaciones');
    void this.nav.navigateForward(lmaAddress('affiliates'));
  }

  /** Loads the plan. It shows even when the holder cannot add a line now, except during the first 48 hours. */
  private load(): Subscription {
    const offer$ = this.flow
      .checkHolder()
      .pipe(
        switchMap(({ outcome, hasFailed }): Observable<Answer<LmaOffer>> =>
          outcome === 'errInt48Horas' ? of({ outcome, hasFailed }) : this.flow.offer(),
        ),
      );
    return this.wait
      .during(offer$, ({ outcome, body }) => {
        if (outcome !== 'next') return this.flow.open(outcome, { replaceUrl: true });
        return this.offer.set(body!);
      })
      .subscribe();
  }
}
