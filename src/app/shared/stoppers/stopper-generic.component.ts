import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { ModalController } from '@ionic/angular/modal-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { DebtPaymentService } from '../../core/debts/debt-payment.service';
import { OrderDebtValidation } from '../../core/restrictions/restrictions';
import { ResultComponent } from '../result/result.component';

const TITLES: Readonly<Record<string, string>> = {
  pending_suspension: 'Tienes una solicitud de suspensión en proceso',
  pending_baja: 'Tienes una solicitud de baja en proceso',
  pending_migracion: 'Tienes un cambio de plan en proceso',
  pending_debt: 'Tienes una deuda pendiente',
};

/** Why a benefit cannot be activated yet: an order in flight, or an overdue bill. */
@Component({
  selector: 'app-stopper-generic',
  imports: [IonButton, IonButtons, IonHeader, IonToolbar, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/icon_stopper_exclamation.svg"
      [heading]="title()"
      [lines]="[description()]"
      [isRow]="isDebt()"
    >
      <ion-header ngProjectAs="app-header">
        <ion-toolbar>
          <ion-buttons slot="end">
            <ion-button fill="clear" aria-label="Cerrar" (click)="modals.dismiss()">
              <img src="assets/icon/close_modal.svg" alt="" />
            </ion-button>
          </ion-buttons>
        </ion-toolbar>
      </ion-header>
      <ng-container ngProjectAs="ion-button">
        <ion-button [fill]="isDebt() ? 'outline' : 'solid'" (click)="modals.dismiss()">
          Volver al inicio
        </ion-button>
        @if (isDebt()) {
          <ion-button (click)="getDebts()">Ir a pagar</ion-button>
        }
      </ng-container>
    </app-result>
  `,
  host: { class: 'mz-plain' },
})
export class StopperGenericComponent implements OnInit {
  readonly validation = input.required<OrderDebtValidation>();
  /** Name of the flow that the customer wanted to open; "disney" has its own texts. */
  readonly destiny = input.required<string>();

  protected readonly modals = inject(ModalController);
  private readonly debtPayment = inject(DebtPaymentService);
  private readonly analytics = inject(AnalyticsService);

  protected readonly title = computed(
    () => TITLES[this.validation().pendingTypeDesc] ?? 'Tienes una solicitud en proceso',
  );
  protected readonly isDebt = computed(() => this.validation().pendingTypeDesc === 'pending_debt');
  protected readonly description = computed(() =>
    this.isDebt() && this.destiny() === 'disney'
      ? 'Para activar ZEVOD+, debes estar al día en tus pagos.'
      : 'Cuando finalice podrás activar tus beneficios.',
  );

  ngOnInit(): void {
    if (this.validation().pendingTypeDesc === 'pending_migracion')
      void this.analytics.report({ firebasePlain: 'view_capl_vuelo_migra_hogar' });
    if (this.destiny() === 'disney')
      void this.analytics.report({ firebaseBasic: 'combo_stopper_deuda_vencida' });
  }

  protected getDebts(): void {
    void this.debtPayment.payOverdue();
    void this.modals.dismiss(true); // the payment page stays
  }
}
