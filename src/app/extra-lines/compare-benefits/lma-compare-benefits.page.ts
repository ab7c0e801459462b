import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { Observable, of, Subscription, switchMap } from 'rxjs';
import { onBackKey } from '../../core/back-key';
import { whileInView } from '../../core/in-view';
import { isFrameable } from '../../shared/iframe/operator-pages';
import { SafePipe } from '../../shared/pipes/safe.pipe';
import { lmaAddress } from '../addresses';
import { Answer, answerOf, checkPlan } from '../answer';
import { FlowRecord, JoiningPlan } from '../flow-record.service';
import { LmaBackEnd } from '../lma-back-end.service';
import { LmaFlow } from '../lma-flow.service';
import { LmaFrameComponent } from '../lma-frame.component';
import { LmaDetailPlan, LmaLinePlan, LmaOffer } from '../lma-records';
import { benefitTexts, iconFile, speedTexts } from '../offer-texts';
import { Waiting } from '../waiting';
import { dataText, isMissing, isUnlimited, renewalText } from './current-plan';

/** Shows the present plan of the chosen line beside the discounted one. */
@Component({
  selector: 'app-lma-compare-benefits',
  imports: [IonButton, IonFooter, LmaFrameComponent, SafePipe],
  templateUrl: './lma-compare-benefits.page.html',
  styleUrl: './lma-compare-benefits.page.scss',
  host: { class: 'ion-page' },
})
export class LmaCompareBenefitsComponent {
  private readonly flow = inject(LmaFlow);
  private readonly record = inject(FlowRecord);
  private readonly backEnd = inject(LmaBackEnd);
  private readonly nav = inject(NavController);

  protected readonly icon = iconFile;
  protected readonly isMissing = isMissing;
  protected readonly isUnlimited = isUnlimited;
  protected readonly wait = new Waiting();
  protected readonly now = signal<LmaDetailPlan>({});
  protected readonly offer = signal<LmaOffer | null>(null);
  protected readonly data = computed(() => dataText(this.now()));
  protected readonly speedPage = computed(() => {
    const { group } = this.now();
    return group && isFrameable(group) ? group : '';
  });
  protected readonly speed = computed(() => speedTexts(this.offer()?.offerDetail));
  protected readonly benefits = computed(() => benefitTexts(this.offer()?.offerDetail));
  protected readonly sms = computed(() => (this.offer()?.offerDetail?.sms ?? '').split(' '));

  constructor() {
    onBackKey(() => void this.flow.backTo('home'));
    whileInView(() => {
      this.flow.tellView('lma - paso 4 comparador', this.flow.way());
      return this.load();
    });
  }

  protected goSummary(): void {
    void this.flow.tell('lma', 'click', 'P4-Continuar', this.flow.way());
    void this.nav.navigateForward(lmaAddress('summary'));
  }

  private load(): Subscription {
    const joining = this.record.current.joining!;
    const request = {
      ...this.record.holderFields(),
      phone: joining.phone,
      flujo: 'PROPIAS',
    } as const;
    const line$ = answerOf('validateLine', this.backEnd.getPlanActualV2(request), (body) => {
      const now = body?.response?.detailPlan;
      checkPlan(now?.plan, now?.price);
    });
    const offer$ = line$.pipe(
      switchMap(({ outcome, hasFailed, body, raw }): Observable<Answer<LmaOffer>> => {
        if (outcome !== 'next') return of({ outcome, hasFailed });
        this.keepPlan(joining, body?.response, raw?.response);
        return this.flow.offer();
      }),
    );
    return this.wait
      .during(offer$, ({ outcome, body }) => {
        if (outcome !== 'next') return this.flow.open(outcome);
        this.record.keep({ joining: { ...this.record.current.joining!, offer: body! } });
        this.offer.set(body!);
        return undefined;
      })
      .subscribe();
  }

  /** Keeps the line's present plan for the summary, and the data in `sent` for the order, which sends them back. */
  private keepPlan(
    joining: JoiningPlan,
    { detailPlan: now = {} }: LmaLinePlan = {},
    sent?: LmaLinePlan,
  ): void {
    this.now.set(now);
    const { plan = '', price = '', penalty, ciclyBilling, renovationDay } = now;
    this.record.keep({
      joining: {
        ...joining,
        data: sent?.data ?? null,
        now: {
          plan,
          price,
          penalty: String(penalty ?? ''),
          ciclyBilling: String(ciclyBilling ?? ''),
          renewal: renewalText(renovationDay),
        },
      },
    });
  }
}
