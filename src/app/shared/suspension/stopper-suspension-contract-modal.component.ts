import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { AnalyticsService, AppEvent } from '../../core/analytics/analytics.service';
import { GtmDimensions } from '../../core/analytics/gtm.service';
import { SelectedProduct } from '../../core/products/product-records';
import { SuspensionExit } from '../../core/suspension/modal-suspension.service';
import { AccessOrigin } from '../../core/suspension/reconnection.service';
import { ResultComponent } from '../result/result.component';

/** Says why a line is suspended, and what the customer can do. A theft fills the screen, the others are sheets. */
@Component({
  selector: 'app-stopper-suspension-contract-modal',
  imports: [IonButton, ResultComponent],
  templateUrl: './stopper-suspension-contract-modal.component.html',
  styles: `
    .mz-lead b {
      color: var(--mz-text);
    }
  `,
  host: { '[class.mz-plain]': 'suspensionType() === "LS"' },
})
export class StopperSuspensionContractModalComponent implements OnInit {
  readonly product = input.required<SelectedProduct>();
  readonly backTo = input.required<AccessOrigin>();
  /** Name of the action that the customer wanted to start. */
  readonly origin = input.required<string>();

  private readonly modals = inject(ModalController);
  private readonly analytics = inject(AnalyticsService);

  /** "LS" theft, "SC" debt, "SU" at the customer's request; others may come. */
  protected readonly suspensionType = computed(() => this.product().suspensionDetail?.typeAction);

  ngOnInit(): void {
    if (this.suspensionType() === 'LS') {
      const label = 'tu linea esta suspendida por robo';
      void this.analytics.report({
        gtm: ['modal', 'view', label, { dimension7: 'robo' }],
        firebaseBasic: 'view_modal_linea_suspendida_robo',
      });
    } else if (this.suspensionType() === 'SC') {
      void this.analytics.report({
        gtm: ['capl', 'aviso', 'tienes una suspension por deuda'],
        firebaseBasic: 'view_modal_linea_suspendida_deuda',
      });
    } else {
      const from = this.backTo() === 'home' ? 'desplegable' : 'login';
      const label = `solicitar reactivacion desde ${from}`;
      void this.analytics.report({
        gtm: ['pageview', 'view', label, this.about('a solicitud')],
        firebaseBasic: 'view_modal_linea_suspendida_apc',
      });
    }
  }

  protected entendidoRobo(): void {
    const gtm = ['Modal', 'click', 'entendido-robo', this.about('robo')] as const;
    this.close({ gtm, firebaseBasic: 'modal_linea_suspendida_robo_click_entenido' }, 'leave');
  }

  protected entendidoDeuda(): void {
    this.close({
      gtm: ['capl', 'click', 'entiendo'],
      firebaseBasic: 'modal_linea_suspendida_deuda_click_entenido',
    });
  }

  protected entendidoAPC(): void {
    this.close({
      gtm: ['Modal', 'click', 'entendido-a pedido', this.about('a solicitud')],
      firebaseBasic: 'modal_linea_suspendida_apc_click_entenido',
    });
  }

  protected pay(): void {
    const gtm = ['capl', 'click', 'pagar deuda'] as const;
    this.close({ gtm, firebaseBasic: 'modal_linea_suspendida_deuda_click_pagar' }, 'pay');
  }

  protected reconnect(): void {
    this.close({ firebaseBasic: 'modal_linea_suspendida_apc_click_reconectar' }, 'reconnect');
  }

  private close(event: AppEvent, exit?: SuspensionExit): void {
    void this.analytics.report(event);
    void this.modals.dismiss(undefined, exit);
  }

  private about(reason: string): GtmDimensions {
    return { dimension4: this.origin(), dimension7: reason };
  }
}
