import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ProductService } from '../../core/products/product.service';
import { ModalSuspensionService } from '../../core/suspension/modal-suspension.service';

/** Says that the selected line is suspended, and why. Pages show it only while the line is suspended. */
@Component({
  selector: 'app-suspension-line',
  template: `
    @if (type() === 0 || type() === 1) {
      <button class="mz-notice" data-tone="soon" (click)="openModal()">
        <img
          class="mz-icon"
          [src]="
            type()
              ? 'assets/quorvandix/home/rediseño-linea-suspen/home-alert-icon-alert.svg'
              : 'assets/icon/svg/warning_alert.svg'
          "
          alt=""
        />
        @if (detail(); as detail) {
          <span>
            <b>Línea suspendida</b>
            @if (type()) {
              <br />Tu línea se encuentra suspendida
            }
            @if (detail.typeAction === 'SU') {
              a <b>pedido.</b>
            } @else if (detail.typeAction === 'SC') {
              por <b>deuda vencida.</b>
              @if (type()) {
                Paga tu recibo <span class="mz-link">aquí</span>
              }
            }
          </span>
        } @else {
          <span class="mz-only-read">Línea suspendida</span>
        }
      </button>
    }
  `,
  styles: `
    button {
      border: 1px solid var(--mz-orange);
    }
  `,
})
export class SuspensionLineComponent {
  /** 1: the reason has its own line, below the title; 0: both share a line. */
  readonly type = input(0);

  private readonly modalSuspensionService = inject(ModalSuspensionService);
  private readonly analytics = inject(AnalyticsService);
  private readonly product = toSignal(inject(ProductService).selectedProduct.current$);
  protected readonly detail = computed(() => this.product()?.suspensionDetail);

  protected openModal(): void {
    void this.analytics.report({ firebase: 'mensaje_linea_suspendida_home' });
    const product = this.product() ?? null;
    void this.modalSuspensionService.openModaleSuspension(product, 'mensaje home');
  }
}
