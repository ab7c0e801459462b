import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { eventContext } from '../../../core/analytics/event-context';
import { ObservabilityAttributeKeys as Keys } from '../../../core/analytics/observability-attributes';
import { onBackKey } from '../../../core/back-key';
import { MainRoutes } from '../../../core/constants/main-routes';
import { goHome } from '../../../core/go-home';
import { knownCode } from '../../../core/known-code';
import { spaceLines } from '../../../core/products/product-labels';
import { Fact, FactsComponent } from '../../../shared/facts/facts.component';
import { HeaderComponent } from '../../../shared/header/header.component';
import { inSoles } from '../../../shared/pipes/soles.pipe';
import { ResultComponent } from '../../../shared/result/result.component';
import {
  MobilePlanEventsService,
  setFlowName,
  setNamePlanNuevo,
} from '../../parts/mobile-plan-events.service';
import { StopperService } from '../../stoppers/stopper.service';
import { OrderedMobileOffer } from '../mobile-offer';
import { orderMoment } from '../moment-text';

/** Says that another plan was ordered for a line. */
@Component({
  selector: 'app-mobile-confirmation-page',
  imports: [FactsComponent, HeaderComponent, IonButton, ResultComponent],
  template: `
    @if (offer) {
      <app-result
        picture="assets/icon/svg/ok order_2.svg"
        [heading]="texts()[0]"
        [lines]="[texts()[1]]"
      >
        <app-header title="Mejora tu plan" [backTo]="home" />
        @if (!offer.forRetention) {
          <app-facts [rows]="rows()" />
        }
        <ion-button (click)="leave()">Volver al inicio</ion-button>
      </app-result>
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class MobileConfirmationPage implements OnInit {
  /** Route parameter: "capl-mobile" after an order. */
  readonly type = input('');

  private readonly events = inject(MobilePlanEventsService);
  private readonly analytics = inject(AnalyticsService);
  private readonly context = eventContext();
  private readonly goHome = goHome();
  private readonly orderedAt = orderMoment();

  protected readonly home = MainRoutes.home;
  protected readonly offer = orderOf(inject(StopperService).selectedTransactionInfo.value);
  protected readonly texts = computed<readonly [title: string, text: string]>(() => {
    const { isAcotada, typePlan, forRetention } = this.offer!;
    if (forRetention)
      return ['Solicitud enviada', 'En <b>las próximas 48hrs</b> un asesor se comunicara contigo.'];
    const isSmaller = typePlan === 'DOWN';
    return isAcotada
      ? [
          isSmaller ? 'Baja de beneficios exitoso' : 'Solicitud enviada',
          '<b>Te llegará un correo en 48&nbsp;horas confirmando si tu cambio de plan fue exitoso.</b>',
        ]
      : [
          isSmaller ? 'Baja de beneficios exitoso' : '¡Mejora de plan exitosa!',
          'En <b>unos minutos</b> te notificaremos por correo la confirmación de tu solicitud.',
        ];
  });
  protected readonly rows = computed((): Fact[] => {
    const offer = this.offer!;
    const { line, simpleName, productPriceWithTax: price, priceDscto, penaltyAmount } = offer;
    const day = line?.values?.cycleBilling;
    return [
      ['Línea:', spaceLines(line?.identifier ?? '')],
      ['Fecha y hora:', this.orderedAt],
      ['Plan:', simpleName + (offer.isPrepaid ? '' : ` S/${(priceDscto ?? price).toFixed(2)}`)],
      ['Tu plan se renueva el:', day && `${day} de cada mes`],
      [
        'Regalo:',
        offer.bono && `${offer.bonoMovilQuantity} adicionales x ${offer.bonoMovilExpiration}`,
      ],
      ['Código:', knownCode(offer.uniqueCode)],
      ['Precio regular:', '', offer.dscto ? inSoles(price) : ''],
      ['Cobro por incumplimiento:', penaltyAmount && inSoles(penaltyAmount)],
    ];
  });

  constructor() {
    onBackKey(() => void this.goHome());
  }

  ngOnInit(): void {
    const { offer } = this;
    if (!offer || this.type() !== 'capl-mobile') return void this.goHome(); // nothing was ordered
    this.report('view', offer);
    const attributes = {
      [Keys.componentName]: `pantalla capl p3 ${offer.typeOffer}`,
      [Keys.componentType]: 'CARD',
      [Keys.actionType]: 'COMPONENT_LOAD',
      [Keys.planChangeOrder]: offer.uniqueCode,
    };
    void this.analytics.report({
      swrve: 'pantalla_confirmación_caplpostpago',
      action: ['click', attributes],
    });
  }

  protected leave(): void {
    const { typeOffer } = this.offer!;
    this.report('click', this.offer!);
    void this.analytics.report({ click: [`pantalla capl p3 volver ${typeOffer}`, 'BUTTON'] });
    void this.goHome();
  }

  private report(end: 'view' | 'click', offer: OrderedMobileOffer): void {
    const now = Number(offer.line?.totalPriceWithTax) || 0;
    const { isPrepaid, simpleName, productPriceWithTax: then } = offer;
    this.events.setFirebaseDimensions(
      this.context.selectedCustomer,
      offer.line ?? null,
      `capl_p3_confirmacion_${end}`,
      {
        flow: `capl movil | ${setFlowName(offer)}`,
        step: '3',
        plan_nuevo: offer.planName
          ? `${offer.jumpNumber} | ${offer.planName}`
          : setNamePlanNuevo(offer), // only plans of the catalogue have a `planName`
        motivo: offer.contentReason,
        tipo_migracion: offer.gradeType,
        beneficio: offer.bono ? 'si' : 'no',
        codigo_pedido: offer.uniqueCode,
        cf_origen: now.toFixed(2),
        cf_destino: isPrepaid ? simpleName : then.toFixed(2),
        cf_diferencia: isPrepaid ? simpleName : (then - now).toFixed(2),
      },
    );
  }
}

/** The order that was just sent; null after a reload of the app. */
const orderOf = (info: Partial<OrderedMobileOffer>) =>
  info.uniqueCode && info.simpleName !== undefined ? (info as OrderedMobileOffer) : null;
