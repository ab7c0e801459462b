import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { MainRoutes } from '../../../core/constants/main-routes';
import { goHome } from '../../../core/go-home';
import { whileInView } from '../../../core/in-view';
import { knownCode } from '../../../core/known-code';
import { numberOf } from '../../../core/products/number-of';
import { ChosenOffersService } from '../../../orders/chosen-offers.service';
import { HeaderComponent } from '../../../shared/header/header.component';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { ResultComponent } from '../../../shared/result/result.component';
import { getShortName } from '../../parts/plan-descriptions';
import { CampaignEventNames } from '../campaign-events';
import { campaignFilter } from '../campaigns';
import { giftOf, planPrice } from '../offer-texts';
import { PlanStepEvents } from '../plan-step-events.service';

/** The short end of a plan change or a campaign: what was asked for, and its code. */
@Component({
  selector: 'app-confirmacion-migra',
  imports: [HeaderComponent, IonButton, ResultComponent, SolesPipe],
  template: `
    @if (offer; as offer) {
      <app-result
        picture="assets/icon/svg/ok order_2.svg"
        heading="Solicitud enviada"
        [lines]="[text]"
      >
        <app-header title="Confirmación" [backTo]="home" />
        <dl class="mz-card mz-facts">
          <div>
            @if (isFibreMove()) {
              <dt>Mismo plan:</dt>
              <dd>{{ currentName }}</dd>
            } @else {
              <dt>Nuevo plan:</dt>
              <dd>{{ offer.productShortName }} {{ price?.now | soles }} {{ price?.time }}</dd>
            }
          </div>
          <div>
            <dt>Línea</dt>
            <dd>{{ line }}</dd>
          </div>
          @if (bonus(); as bonus) {
            <div>
              <dt>Bono</dt>
              <dd>{{ bonus }}</dd>
            </div>
          }
          @if (price?.discount) {
            <div>
              <dt>Descuento</dt>
              <dd>{{ price?.discount | soles }}</dd>
            </div>
            <div>
              <dt>Precio regular</dt>
              <dd>
                <s>{{ price?.regular | soles }}</s>
              </dd>
            </div>
          }
          @if (code) {
            <div>
              <dt>Código de atención:</dt>
              <dd>{{ code }}</dd>
            </div>
          }
        </dl>
        <ion-button (click)="goHome()">Volver al inicio</ion-button>
      </app-result>
    }
  `,
  host: { class: 'ion-page' },
})
export class ShortConfirmationPage implements OnInit {
  /** Of the address; the same plan on fibre has none. */
  readonly filter = input<string>();

  private readonly chosenOffers = inject(ChosenOffersService);
  private readonly events = inject(PlanStepEvents);
  protected readonly goHome = goHome();
  protected readonly home = `/${MainRoutes.home}`;

  /** Ordered in this run: the stored copy may be of an old order. */
  protected readonly offer = this.ordered();
  private readonly product = this.offer?.line;
  protected readonly isFibreMove = computed(() => this.filter() === 'fibra');
  protected readonly currentName = getShortName(this.product?.productID);
  protected readonly line = numberOf(this.product, '');
  protected readonly text = this.offer?.moreDetails?.needsScheduling
    ? 'Un asesor le llamará en 48 horas para confirmar una visita técnica.'
    : 'Tu nuevo plan se activará dentro de 1 día hábil.';
  protected readonly code = knownCode(this.offer?.uniqueCode);
  protected readonly price = this.offer && planPrice(this.offer);
  protected readonly bonus = computed(() => {
    if (!this.offer?.hasBono) return '';
    if (this.isFibreMove()) return 'Bono 1000Mbps x 2 meses';
    const gift = giftOf(this.offer);
    return gift && `Bono ${gift.what} x ${gift.time}`;
  });

  constructor() {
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
