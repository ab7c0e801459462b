import { Component, computed, inject, input, OnInit } from '@angular/core';
import { whileInView } from '../../core/in-view';
import { knownCode } from '../../core/known-code';
import { numberOf } from '../../core/products/number-of';
import { ProductService } from '../../core/products/product.service';
import { Fact } from '../../shared/facts/facts.component';
import { CampaignStoppers } from '../home/campaign-events';
import { HogarService } from '../home/hogar.service';
import { PlanChangeStopperComponent, stopperReason } from './plan-change-stopper.component';
import { StopperService } from './stopper.service';

/** Tells why the plan of a home cannot change now. */
@Component({
  selector: 'app-home-stopper-page',
  imports: [PlanChangeStopperComponent],
  template: `
    <app-plan-change-stopper
      title="Mejora tu plan"
      [reason]="reason()"
      [code]="reason() === 'error' ? info.code : ''"
      [rows]="rows()"
      (pays)="report('click')"
    />
  `,
  host: { class: 'ion-page mz-plain' },
})
export class HomeStopperPage implements OnInit {
  /** Route parameters: the reason, and the campaign that it stops. */
  readonly type = input.required<string>();
  readonly filter = input.required<string>();

  private readonly stopperService = inject(StopperService);
  private readonly hogarService = inject(HogarService);
  private readonly product = inject(ProductService).selectedProduct.current;

  protected readonly info = this.stopperService.selectedStopperInfo.value;
  protected readonly reason = computed(() => stopperReason(this.type()));
  protected readonly rows = computed<readonly Fact[]>(() => {
    const reason = this.reason();
    if (reason === 'error') return [];
    const { product } = this;
    const order = this.info.orders?.[0];
    const line: Fact = ['Línea:', numberOf(product, '')];
    if (reason === 'pending_debt') return [line];
    const day = reason === 'pending_migracion_cycle' && product?.values?.cycleBilling;
    return [
      line,
      ['Fecha y hora:', order?.requestDate],
      ['Plan:', reason === 'pending_process' ? '' : product?.values?.name],
      ['Tu plan se renueva el:', day ? `${day} de cada mes` : ''],
      ['Código de atención:', knownCode(order?.uniqueCode)],
    ];
  });

  constructor() {
    // forgets the reason when the customer leaves, so that the next stopper does not show it
    whileInView(() => ({ unsubscribe: () => this.stopperService.setStopperInfo({}) }));
  }

  ngOnInit(): void {
    this.report('pageview');
  }

  protected report(kind: 'pageview' | 'click'): void {
    const reason = this.reason();
    const event = reason !== 'error' && CampaignStoppers[reason][kind]?.(this.filter());
    if (event) this.hogarService.tell(event, this.product);
  }
}
