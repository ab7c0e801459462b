import { Component, computed, inject, input, output } from '@angular/core';
import { IF_PAID } from '../../../core/debts/overdue-payment';
import { knownCode } from '../../../core/known-code';
import { RouterService } from '../../../core/navigation/router.service';
import { OrderDebtValidation } from '../../../core/restrictions/restrictions';
import { pendingOrderMessage } from '../../stoppers/pending-order-messages';
import { PlanListEvents } from './plan-list-events.service';

/** Tells why the plan cannot change now: an order in flight, else an overdue bill. */
@Component({
  selector: 'app-plan-order-notice',
  template: `
    @let reason = verdict();
    @if (message(); as message) {
      <p class="mz-notice" data-tone="soon">
        <img class="mz-icon" src="assets/quorvandix/svas/warning-icon.svg" alt="" />
        <span>
          <b>{{ message.title }}</b>{{ message.desc }}
          @if (reason.pendingType < 6 && code()) {
            <br />Código de atención: {{ code() }}
          }
          @if (reason.pendingType !== 3 && reason.origin !== 'WQ') {
            <br /><button class="mz-link" (click)="onCancelOrden()">¿Deseas cancelarlo?</button>
          }
        </span>
      </p>
    } @else if (reason.deuda) {
      <p class="mz-notice" data-tone="soon">
        <img class="mz-icon" src="assets/quorvandix/svas/warning-icon.svg" alt="" />
        <span>
          No puedes realizar un cambio de plan ya que cuentas con una <b>deuda pendiente.</b>
          {{ ifPaid }}
        </span>
      </p>
    }
  `,
  styles: `
    :host:not(:has(p)) {
      display: none;
    }

    button {
      min-height: var(--mz-target);
    }
  `,
})
export class PlanOrderNoticeComponent {
  readonly verdict = input.required<OrderDebtValidation>();
  /** Emits before the page opens on which the customer can cancel the order. */
  readonly leaves = output();

  private readonly router = inject(RouterService);
  private readonly events = inject(PlanListEvents);

  protected readonly ifPaid = IF_PAID;
  protected readonly code = computed(() => knownCode(this.verdict().uniqueCode));
  protected readonly message = computed(() => {
    const { pendingType } = this.verdict();
    return pendingType ? pendingOrderMessage(pendingType) : null;
  });

  protected onCancelOrden(): void {
    void this.events.tell('click', 'Deseas cancelarlo', this.events.origin);
    this.events.log('orden_vuelo_migra_hogar_click_cancelar', true);
    this.leaves.emit();
    void this.router.navigate(['extranet/store-stopper', 'cancel_order']);
  }
}
