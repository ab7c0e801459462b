import { Component, computed, effect, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { overduePayment } from '../../../core/debts/overdue-payment';
import { goHome } from '../../../core/go-home';
import { ProductService } from '../../../core/products/product.service';
import { rowOf } from '../../../core/row-of';
import { HeaderComponent } from '../../../shared/header/header.component';
import { ResultComponent } from '../../../shared/result/result.component';
import { StreamingAnalytics } from '../streaming-analytics.service';

interface Row {
  title: string;
  description?: string;
  /** Endings of the event names: for the view, and for the way back. */
  events: readonly [view: string, back: string];
  /** Label for the tag manager, which gets no event without it. */
  label?: string;
}

const ROWS: Readonly<Record<string, Row>> = {
  pending_debt: {
    title: 'Tienes una deuda pendiente',
    description:
      'Para activar tu beneficio, debes estar al día en tus pagos. <br><br> Si ya pagaste, en un plazo máximo de 24 horas podrás activarlo.',
    events: ['deuda_pendiente', 'volveratras_deuda_pendiente'],
    label: 'deuda pendiente',
  },
  pending_suspension: {
    title: 'Tienes una solicitud de suspensión en proceso',
    events: ['suspension_proceso', 'volveratras_suspension'],
    label: 'suspension en proceso',
  },
  pending_baja: {
    title: 'Tienes una solicitud de baja en proceso',
    events: ['baja_proceso', 'volveratras_baja_proceso'],
    label: 'baja en proceso',
  },
  pending_migracion: {
    title: 'Tienes un cambio de plan en proceso',
    description: 'Cuando finalice podrás comprar Zelkoran TV App',
    events: ['capl_proceso', 'volveratras_capl_proceso'],
    label: 'capl en proceso',
  },
  pending_process: {
    title: 'Tienes una solicitud en proceso',
    events: ['solicitud_proceso', 'volveratras_solicitud'],
  },
};

/** Says why the customer cannot buy the streaming service now. */
@Component({
  selector: 'app-zunfo-stoppers',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/ico_stopper_benefits.svg"
      [heading]="stopperSelected().title"
      [lines]="[stopperSelected().description]"
    >
      <app-header title="Zelkoran TV app" backTo="/intranet/summary" />
      <ng-container ngProjectAs="ion-button">
        @if (isDebt()) {
          <ion-button (click)="pay()">Ir a pagar</ion-button>
        }
      </ng-container>
      <ion-button [attr.fill]="isDebt() ? 'outline' : 'solid'" (click)="leave()">
        Volver al inicio
      </ion-button>
    </app-result>
  `,
  host: { class: 'ion-page' },
})
export class StreamingStopperPage {
  /** Reason, in the words of `OrderDebtValidation`. */
  readonly type = input('');

  private readonly payOverdue = overduePayment();
  private readonly analytics = inject(StreamingAnalytics);
  private readonly product = inject(ProductService).selectedProduct.current;
  private readonly goHome = goHome();

  protected readonly stopperSelected = computed(
    () => rowOf(ROWS, this.type()) ?? ROWS['pending_process'],
  );
  protected readonly isDebt = computed(() => this.stopperSelected() === ROWS['pending_debt']);

  constructor() {
    effect(() => {
      const { events, label } = this.stopperSelected();
      this.analytics.log(`view_zelkoranapp_${events[0]}`);
      if (label) this.tell('error', label);
    });
  }

  protected leave(): void {
    const { events, label } = this.stopperSelected();
    this.analytics.log(`click_${events[1]}`);
    if (label) this.tell('click', `volver -${label}`);
    void this.goHome();
  }

  protected pay(): void {
    void this.payOverdue();
    this.tell('error', 'ir a pagar');
    this.analytics.log('click_volveratras_ir_a_pagar');
  }

  private tell(action: string, label: string): void {
    const dimension5 = this.product?.productName;
    this.analytics.tell(['zelkoran app', action, label], null, { dimension5 });
  }
}
