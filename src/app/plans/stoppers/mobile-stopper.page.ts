import { Component, computed, inject, input, OnInit } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { eventContext } from '../../core/analytics/event-context';
import { whileInView } from '../../core/in-view';
import { knownCode } from '../../core/known-code';
import { spaceLines } from '../../core/products/product-labels';
import { Fact } from '../../shared/facts/facts.component';
import {
  EventParameters,
  MobilePlanEventsService,
  setFlowName,
  setNamePlanNuevo,
} from '../parts/mobile-plan-events.service';
import { PlanChangeStopperComponent, stopperReason } from './plan-change-stopper.component';
import { StopperReason, StopperService } from './stopper.service';

/** Names of each reason in analytics. */
const EVENTS: Readonly<Record<StopperReason, readonly [message: string, action: string]>> = {
  error: ['', 'capl error'],
  pending_suspension: ['Suspencion en proceso', 'capl suspension en proceso'],
  pending_baja: ['Baja en proceso', 'capl baja en proceso'],
  pending_migracion: ['Migracion en proceso', 'capl capl en proceso'],
  pending_process: ['Orden en proceso', 'capl solicitud en proceso'],
  pending_debt: ['Deuda pendiente', 'capl deuda pendiente'],
  pending_migracion_cycle: ['Nueva Orden antes de cumplir ciclo', 'capl capl en proceso cycle'],
};

/** Tells why the plan of a mobile line cannot change now. */
@Component({
  selector: 'app-mobile-stopper-page',
  imports: [PlanChangeStopperComponent],
  template: `
    <app-plan-change-stopper
      title="Mejorar mi plan"
      [reason]="reason()"
      [code]="reason() === 'error' ? info.code : ''"
      [rows]="rows()"
      (leaves)="click('capl detalle volver a mi linea')"
      (pays)="click('capl pagar deuda')"
    />
  `,
  host: { class: 'ion-page mz-plain' },
})
export class MobileStopperPage implements OnInit {
  /** Route parameter: the reason. */
  readonly type = input.required<string>();

  private readonly stopperService = inject(StopperService);
  private readonly events = inject(MobilePlanEventsService);
  private readonly analytics = inject(AnalyticsService);
  private readonly context = eventContext();

  protected readonly info = this.stopperService.selectedStopperInfo.value;
  protected readonly reason = computed(() => stopperReason(this.type()));
  protected readonly rows = computed<readonly Fact[]>(() => {
    const reason = this.reason();
    if (reason === 'error' || reason === 'pending_debt') return [];
    const product = this.info.line ?? this.context.selectedProduct;
    const order = this.info.orders?.[0];
    const line: Fact = ['Línea:', spaceLines(product?.identifier ?? '')];
    if (reason === 'pending_baja') return [line];
    const isOfCycle = reason === 'pending_migracion_cycle';
    const day = product?.values?.cycleBilling;
    return [
      line,
      ['Fecha y hora:', order?.requestDate],
      [
        'Plan:',
        isOfCycle ? order?.planName : reason === 'pending_suspension' ? product?.values?.name : '',
      ],
      ['Tu plan se renueva el:', isOfCycle && day ? `${day} de cada mes` : ''],
      ['Código de atención:', knownCode(order?.uniqueCode)],
    ];
  });

  constructor() {
    // forgets the reason when the customer leaves, so that the next stopper does not show it
    whileInView(() => ({ unsubscribe: () => this.stopperService.setStopperInfo({}) }));
  }

  ngOnInit(): void {
    const isError = this.reason() === 'error';
    const { selectedCustomer, selectedProduct } = this.context;
    this.events.setFirebaseDimensions(
      selectedCustomer,
      selectedProduct,
      isError ? 'capl_error_view' : 'capl_stopper_view',
      this.dimensions(),
    );
    void this.analytics.report({ view: EVENTS[this.reason()][1] });
  }

  protected click(name: string): void {
    void this.analytics.report({ click: [name, 'BUTTON'] });
  }

  private dimensions(): EventParameters {
    const { offer, step = '1', desc, code, err } = this.info;
    const flow = `capl movil | ${offer ? setFlowName(offer) : 'stopper'}`;
    if (this.reason() !== 'error') return { flow, step, mensaje: EVENTS[this.reason()][0] };
    const cut = (text: unknown) => (typeof text === 'string' ? text.slice(0, 100) : '');
    return {
      flow,
      step,
      error_descripcion: cut(desc),
      codigo_error: cut(code),
      error_detalle: cut((err as Partial<Error> | undefined)?.message),
      ...(step !== '1' &&
        offer && {
          plan_nuevo: setNamePlanNuevo(offer),
          motivo: offer.contentReason,
          tipo_migracion: offer.gradeType,
          beneficio: offer.bono ? 'si' : 'no',
          codigo_pedido: offer.uniqueCode,
        }),
    };
  }
}
