import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { onBackKey } from '../../core/back-key';
import { goHome } from '../../core/go-home';
import { rowOf } from '../../core/row-of';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';
import { summaryKind } from '../kinds/summary-kinds';
import { RequestAnalyticsService } from '../request-analytics.service';
import { HireType, LineFormType, requestKind } from '../request-kinds';
import { RequestRecordsService } from '../request-records.service';
import { filedConfirmationLines } from './confirmation-lines';

/** Labels of the view, and categories of the tap that ends it. */
const EVENTS: Readonly<
  Record<Exclude<LineFormType, HireType>, readonly [view: string, end: string]>
> = {
  suspension2: ['SUSP - Paso 3', 'Suspension nuevo'],
  cancellation2: ['Baja nuevo - Paso 2', 'Baja nuevo - Paso 2'],
  temporal_suspension: ['historico suspensiones confirmacion', 'temporal_suspension'],
  services_transfer: ['detalle historico traslados - confirmacion', 'services_transfer'],
  robbery_suspensions: ['historico corte confirmacion', 'robbery_suspensions'],
  chip_replacements: ['historico repo sim confirmacion', 'chip_replacements'],
  cancel_additional_service: ['cancelar sva - confirmacion', ''],
};

/** What the form for lines has asked for is on its way. */
@Component({
  selector: 'app-line-confirmation',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/suspension/success_process.svg"
      [heading]="
        type() === 'cancellation2' ? 'Registramos tu solicitud' : 'Tu solicitud se envió con éxito'
      "
      [lines]="lines()"
      [attentionCode]="uniqueCode()"
    >
      <app-header [title]="title()" control="none" />
      <ion-button (click)="close()">Volver al inicio</ion-button>
    </app-result>
  `,
  host: { class: 'ion-page mz-plain' },
})
export class LineConfirmationPage implements OnInit {
  /** Route parameters: the request, and its attention code or "0". */
  readonly type = input.required<string>();
  readonly uniqueCode = input.required<string>();

  private readonly records = inject(RequestRecordsService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly summedUp = this.records.summary.current;
  private readonly request = this.records.filed.current;
  private readonly goHome = goHome();

  protected readonly title = computed(() => {
    const kind = requestKind(this.type());
    return kind?.copyOf ? kind.title : 'Confirmación';
  });
  protected readonly lines = computed(() => {
    const { summedUp } = this;
    if (summedUp?.type === this.type()) return summaryKind(summedUp).confirmation(summedUp);
    return this.request?.type === this.type() ? filedConfirmationLines(this.request) : [];
  });

  constructor() {
    onBackKey(() => this.close());
  }

  ngOnInit(): void {
    const [label = ''] = rowOf(EVENTS, this.type()) ?? [];
    this.analytics.push('pageview', 'view', label, { dimension16: this.uniqueCode() });
    if (this.type() === 'cancellation2')
      this.analytics.log('view_paso5_confirmacion_bajas', { codigo_pedido: this.uniqueCode() });
  }

  /** The button and the phone's back key. */
  protected close(): void {
    const category = rowOf(EVENTS, this.type())?.[1];
    if (category)
      this.analytics.push(category, 'click', 'Volver a mi linea', {
        dimension16: this.uniqueCode(),
      });
    this.records.forget();
    void this.goHome();
  }
}
