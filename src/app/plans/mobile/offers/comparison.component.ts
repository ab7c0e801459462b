import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { planSettings } from '../../../../environments/plans';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';
import { AdviserService } from '../../parts/adviser.service';
import { MobilePlanFeatureComponent } from '../../parts/mobile-plan-feature.component';
import { PlanChange, planParameters } from '../plan-change';
import { getSimpleName } from './plan-name';
import { groupNumber, groupPicture } from './shape-offers';
import { SmallerPlanService } from './smaller-plan.service';

const inGigabytes = (amount: string | number | undefined) => (amount ? `${amount} GB` : '');
const FOLDER = 'assets/quorvandix/generics-pages/';

/** Shows a smaller plan beside the one that the line has. */
@Component({
  selector: 'app-comparison',
  imports: [IonButton, IonContent, IonFooter, MobilePlanFeatureComponent, SolesPipe],
  templateUrl: './comparison.component.html',
  styleUrl: './comparison.component.scss',
})
export class ComparisonComponent {
  protected readonly change = inject(PlanChange);
  private readonly advisers = inject(AdviserService);
  private readonly smallerPlans = inject(SmallerPlanService);
  private readonly analytics = inject(AnalyticsService);

  protected readonly offer = computed(() => this.change.selected()!);
  protected readonly line = this.change.line!;
  protected readonly currentName = getSimpleName(this.line.values?.name);
  private readonly group = groupNumber(this.line.values?.group);
  protected readonly currentApps = this.group && groupPicture(this.group, true);
  protected readonly icons = {
    data: 'assets/img/rechargue/datos.svg',
    calls: 'assets/icon/svg/shop/phone-blue-shop.svg',
    sms: 'assets/icon/ico_sms.svg',
    dataGray: `${FOLDER}icon_datos_gray.svg`,
    callsGray: 'assets/icon/svg/shop/phone-gray-shop-2.svg',
    smsGray: `${FOLDER}icon_sms_gray.svg`,
  };
  /** Data of the line's own plan, and of the new one; empty when unknown. */
  protected readonly gigabytes = computed(() => inGigabytes(this.change.gigabytes()));
  protected readonly newGigabytes = computed(() =>
    inGigabytes(this.offer().moreDetails?.cantidadInternet),
  );
  protected readonly loss = computed(
    () => `Por S/${this.offer().difSoles.toFixed(2)} perderás ${this.offer().difMegas}GB`,
  );
  protected readonly warning = computed(() => {
    const { isPrepaid, isRodived } = this.offer();
    if (!isPrepaid)
      return 'Al migrar a un plan menor perderás tus descuentos y deberás pagar el importe completo de tu nuevo plan en tu siguiente recibo.';
    const topUp = isRodived ? 'Apps, Juegos, Llamadas y SMS' : 'Mbps, Minutos y SMS';
    return `Al migrar a prepago perderás tus descuentos y beneficios mensuales y deberás recargar para obtener ${topUp}`;
  });

  constructor() {
    this.tell('view');
  }

  protected async order(): Promise<void> {
    const offer = this.offer();
    void this.analytics.report({ adjust: planSettings.mobileEvents.planChosen });
    this.tell('click', { element_type: 'boton', element_cta: 'Continuar' });
    const goesOn = offer.forRetention
      ? await this.advisers.offer({
          selectedCustomer: this.change.customer,
          selectedProduct: this.line,
          typeOffer: this.change.typeOffer(),
          selectedOffer: offer,
        })
      : await this.smallerPlans.confirm(this.change, offer);
    if (goesOn) this.change.order(offer, 'list');
  }

  private tell(end: 'view' | 'click', more = {}): void {
    this.change.tell(`capl_comparador_${end}`, {
      flow: 'capl movil | elegible-m3',
      step: '1.2.1',
      ...planParameters(this.offer()),
      ...more,
    });
  }
}
