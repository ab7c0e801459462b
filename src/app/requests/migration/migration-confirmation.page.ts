import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { onBackKey } from '../../core/back-key';
import { goHome } from '../../core/go-home';
import { ProductService } from '../../core/products/product.service';
import { ChosenPlanService } from '../../plans/postpaid/chosen-plan.service';
import { PrepaidEventsService } from '../../plans/postpaid/prepaid-events.service';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { ResultComponent } from '../../shared/result/result.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { RequestAnalyticsService } from '../request-analytics.service';
import { RequestRecordsService } from '../request-records.service';
import { isMovedByHand, planTitle } from './migration-order';

/** The move from prepaid to postpaid is on its way. */
@Component({
  selector: 'app-migration-confirmation',
  imports: [HeaderComponent, IonButton, ResultComponent, SolesPipe],
  template: `
    <app-result
      picture="assets/icon/svg/capl/icon-success-2.svg"
      heading="Solicitud enviada"
      [lines]="lines()"
    >
      <app-header [type]="1" title="Confirmación" [showBack]="true" />
      @if (plan && uniqueCode() !== '0') {
        <dl class="mz-card">
          <div>
            <dt>Nuevo plan:</dt>
            <dd>
              {{ title }}<br />
              {{ plan.price | soles }} / mes
            </dd>
          </div>
          @if (email) {
            <div>
              <dt>Correo:</dt>
              <dd>{{ email }}</dd>
            </div>
          }
          <div>
            <dt>Línea:</dt>
            <dd>{{ line?.identifier }}</dd>
          </div>
          <div>
            <dt>Código de atención:</dt>
            <dd>{{ uniqueCode() }}</dd>
          </div>
        </dl>
      }
      <ion-button (click)="close()">Volver al inicio</ion-button>
    </app-result>
  `,
  styleUrl: './migration.scss',
  host: { class: 'ion-page mz-plain' },
})
export class MigrationConfirmationPage implements OnInit {
  /** Route parameter: the attention code, or "0". */
  readonly uniqueCode = input.required<string>();

  private readonly records = inject(RequestRecordsService);
  private readonly chosenPlan = inject(ChosenPlanService);
  private readonly events = inject(PrepaidEventsService);
  private readonly analytics = inject(RequestAnalyticsService);
  private readonly goHome = goHome();

  protected readonly line = inject(ProductService).selectedProduct.current;
  protected readonly plan = this.chosenPlan.plan;
  protected readonly title = this.plan ? planTitle(this.plan) : '';
  protected readonly email = this.records.second.current?.email;
  protected readonly lines = computed(() => [
    this.line && this.plan && isMovedByHand(this.line, this.plan)
      ? 'En un plazo máximo de 2 días hábiles se procesará tu solicitud'
      : 'Te llegará un correo en 48 horas confirmando si tu cambio de plan fue exitoso.',
  ]);

  constructor() {
    onBackKey(() => this.close());
  }

  ngOnInit(): void {
    this.analytics.push('pageview', 'view', 'CAPL - Paso 3', { dimension16: this.uniqueCode() });
    this.events.tell('confirmacion_view', {
      step: '3',
      flow: this.chosenPlan.flow,
      plan_nuevo: this.plan?.name,
      cf_destino: this.plan?.price,
      codigo_pedido: this.uniqueCode(),
    });
  }

  protected close(): void {
    this.analytics.push('CAPL', 'click', 'Volver a mi linea', { dimension16: this.uniqueCode() });
    this.records.forget();
    void this.goHome();
  }
}
