import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmDimensions, GtmService } from '../../core/analytics/gtm.service';
import { CustomerService } from '../../core/customer/customer.service';
import { SelectedProduct } from '../../core/products/product-records';
import { SuspensionExit } from '../../core/suspension/modal-suspension.service';
import { AccessOrigin } from '../../core/suspension/reconnection.service';
import { ResultComponent } from '../result/result.component';

/** Why a line is suspended, and the way out: theft fills the screen, the others are sheets. */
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
  /** What the customer wanted to do. */
  readonly origin = input.required<string>();

  private readonly modals = inject(ModalController);
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly customerService = inject(CustomerService);

  /** "LS" theft, "SC" debt, "SU" at the customer's request; others may come. */
  protected readonly suspensionType = computed(() => this.product().suspensionDetail?.typeAction);

  ngOnInit(): void {
    if (this.suspensionType() === 'LS') {
      const label = 'tu linea esta suspendida por robo';
      this.tagManager('modal', 'view', label, { dimension7: 'robo' });
      this.firebase('view_modal_linea_suspendida_robo');
    } else if (this.suspensionType() === 'SC') {
      this.tagManager('capl', 'aviso', 'tienes una suspension por deuda');
      this.firebase('view_modal_linea_suspendida_deuda');
    } else {
      const from = this.backTo() === 'home' ? 'desplegable' : 'login';
      this.tagManager(
        'pageview',
        'view',
        `solicitar reactivacion desde ${from}`,
        this.about('a solicitud'),
      );
      this.firebase('view_modal_linea_suspendida_apc');
    }
  }

  protected entendidoRobo(): void {
    this.tagManager('Modal', 'click', 'entendido-robo', this.about('robo'));
    this.close('modal_linea_suspendida_robo_click_entenido', 'leave');
  }

  protected entendidoDeuda(): void {
    this.tagManager('capl', 'click', 'entiendo');
    this.close('modal_linea_suspendida_deuda_click_entenido');
  }

  protected entendidoAPC(): void {
    this.tagManager('Modal', 'click', 'entendido-a pedido', this.about('a solicitud'));
    this.close('modal_linea_suspendida_apc_click_entenido');
  }

  protected pay(): void {
    this.tagManager('capl', 'click', 'pagar deuda');
    this.close('modal_linea_suspendida_deuda_click_pagar', 'pay');
  }

  protected reconnect(): void {
    this.close('modal_linea_suspendida_apc_click_reconectar', 'reconnect');
  }

  private close(event: string, exit?: SuspensionExit): void {
    this.firebase(event);
    void this.modals.dismiss(undefined, exit);
  }

  private about(reason: string): GtmDimensions {
    return { dimension4: this.origin(), dimension7: reason };
  }

  private tagManager(
    category: string,
    action: string,
    label: string,
    dimensions?: GtmDimensions,
  ): void {
    const all = { ...this.gtmService.customerDimensions(), ...dimensions };
    void this.gtmService.pushGTM(category, action, label, all);
  }

  private firebase(event: string): void {
    const customer = this.customerService.selectedCustomer.current;
    this.firebaseAnalytics.setFirebaseBasicDimensions(event, this.product(), customer);
  }
}
