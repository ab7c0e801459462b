import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { onBackKey } from '../../../core/back-key';
import { MainRoutes } from '../../../core/constants/main-routes';
import { goHome } from '../../../core/go-home';
import { whileInView } from '../../../core/in-view';
import { knownCode } from '../../../core/known-code';
import { numberOf } from '../../../core/products/number-of';
import { ChosenOffersService } from '../../../orders/chosen-offers.service';
import { Fact, FactsComponent } from '../../../shared/facts/facts.component';
import { HeaderComponent } from '../../../shared/header/header.component';
import { inSoles } from '../../../shared/pipes/soles.pipe';
import { ResultComponent } from '../../../shared/result/result.component';
import { getShortName } from '../../parts/plan-descriptions';
import { CampaignEventNames } from '../campaign-events';
import { campaignFilter } from '../campaigns';
import { giftOf, planPrice } from '../offer-texts';
import { PlanStepEvents } from '../plan-step-events.service';

/** Short confirmation of a plan change or a campaign, with the new plan and the code. */
@Component({
  selector: 'app-confirmacion-migra',
  imports: [FactsComponent, HeaderComponent, IonButton, ResultComponent],
  template: `
    @if (offer; as offer) {
      <app-result
        picture="assets/icon/svg/ok order_2.svg"
        heading="Solicitud enviada"
        [lines]="[text]"
      >
        <app-header title="Confirmación" [backTo]="home" />
        <app-facts [rows]="rows()" />
        <ion-button (click)="goHome()">Volver al inicio</ion-button>
      </app-result>
    }
  `,
  host: { class: 'ion-page' },
})
export class ShortConfirmationPage implements OnInit {
  /** Route parameter: the campaign; the same plan on fibre has none. */
  readonly filter = input<string>();

  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly events = inject(PlanStepEvents);
  protected readonly goHome = goHome();
  protected readonly home = `/${MainRoutes.home}`;

  /** Offer that was ordered since the app was started: the stored copy may be of an old order. */
  protected readonly offer = this.ordered();
  protected readonly text = this.offer?.moreDetails?.needsScheduling
    ? 'Un asesor le llamará en 48 horas para confirmar una visita técnica.'
    : 'Tu nuevo plan se activará dentro de 1 día hábil.';
  protected readonly rows = computed((): Fact[] => {
    const offer = this.offer!;
    const isFibreMove = this.filter() === 'fibra';
    const { regular, discount, now, time } = planPrice(offer);
    const gift = isFibreMove ? { amount: '1000Mbps', time: '2 meses' } : giftOf(offer);
    const name = getShortName(offer.line?.productID);
    return [
      isFibreMove
        ? ['Mismo plan:', name]
        : ['Nuevo plan:', `${offer.productShortName ?? name} ${inSoles(now)} ${time}`],
      ['Línea', numberOf(offer.line, '')],
      ['Bono', offer.hasBono && gift && `Bono ${gift.amount} x ${gift.time}`],
      ['Descuento', discount && inSoles(discount)],
      ['Precio regular', '', discount ? inSoles(regular) : ''],
      ['Código de atención:', knownCode(offer.uniqueCode)],
    ];
  });

  constructor() {
    onBackKey(() => void this.goHome());
    whileInView(() => {
      if (!this.offer || this.isUnknown()) void this.goHome();
      return { unsubscribe: () => this.chosenOffers.clear() };
    });
  }

  ngOnInit(): void {
    const { offer } = this;
    const filter = this.filter();
    if (!offer || !filter || this.isUnknown()) return;
    const campaign = campaignFilter(filter);
    const { pageview: name, hasComparison } = CampaignEventNames[campaign].confirmation;
    this.events.report(campaign, offer, {
      name,
      hasComparison,
      tag: ['pageview', 'view', 'paso 3 migra confirmacion'],
      extras: campaign === 'upselling' ? {} : { codigo_pedido: offer.uniqueCode },
      dimensions: { dimension16: offer.uniqueCode },
    });
  }

  private isUnknown(): boolean {
    const filter = this.filter();
    return !!filter && campaignFilter(filter) !== filter;
  }

  private ordered() {
    const offer = this.chosenOffers.selectedOfferUpselling.value;
    return offer?.uniqueCode ? offer : null;
  }
}
