import { Component, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { BlockStorageKeys, EmailCodeLimiter } from '../../core/email-code-limiter';
import { ProductService } from '../../core/products/product.service';
import { STREAMING_CODES } from './code-flow';

/** Says for how long a partner's offer is closed after too many codes. */
@Component({
  selector: 'app-block-notice',
  imports: [IonButton],
  template: `
    <div class="mz-sheet-body">
      <button class="close" aria-label="Cerrar" (click)="dismiss()">
        <img class="mz-icon" src="assets/icon/close_modal.svg" alt="" />
      </button>
      <div class="mz-empty">
        <img src="assets/icon/svg/biometria/sin_intentos_2.svg" alt="" />
        <h2 class="mz-display">Lo sentimos</h2>
        <p class="mz-lead">
          Alcanzaste el máximo de intentos, inténtalo nuevamente en {{ diff }}&nbsp;minutos.
        </p>
      </div>
      <div class="mz-actions">
        <ion-button (click)="acceptError()">Aceptar</ion-button>
      </div>
    </div>
  `,
})
export class BlockNoticeComponent implements OnInit {
  readonly storage = input.required<BlockStorageKeys>();

  private readonly modals = inject(ModalController);
  private readonly limiter = inject(EmailCodeLimiter);
  private readonly analytics = inject(AnalyticsService);
  private readonly product = inject(ProductService).selectedProduct.current;
  protected diff = 0;

  ngOnInit(): void {
    this.diff = this.limiter.minutesLeft(this.storage());
    this.report('error', 'alcanzaste el maximo de intentos', 'view_error_maximo_intentos_zelapp');
  }

  protected acceptError(): void {
    this.report('click', 'aceptar-maximo intentos', 'click_aceptar_maximo_intentos_zelapp');
    this.dismiss();
  }

  protected dismiss(): void {
    void this.modals.dismiss();
  }

  /** Reports to the streaming offer's dashboards; the other offers have none for this. */
  private report(action: string, label: string, event: string): void {
    if (this.storage().blockEmail !== STREAMING_CODES.blockEmail) return;
    const dimension5 = this.product?.productName;
    void this.analytics.report({
      gtm: ['zelkoran app', action, label, { dimension5 }],
      firebaseBasic: event,
    });
  }
}
