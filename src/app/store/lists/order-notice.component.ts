import { Component, inject, input } from '@angular/core';
import { IF_PAID } from '../../core/debts/overdue-payment';
import { ProductService } from '../../core/products/product.service';

/** Says above the offers why nothing can be bought now. */
@Component({
  selector: 'app-order-notice',
  template: `
    <img
      class="mz-icon"
      [src]="'assets/icon/' + (isDebt() ? 'svg/exclamacion.svg' : 'alert_icon.svg')"
      alt=""
    />
    <span>
      @if (isDebt()) {
        <b>{{
          isSuspended ? 'Tu servicio esta suspendido por deuda.' : 'Tienes una deuda pendiente.'
        }}</b>
        Cuando cancele, podrá adquirir más servicios. {{ ifPaid }}
      } @else {
        <b>{{ order() }}</b>
        Cuando finalice, podrás solicitar uno nuevo.
      }
    </span>
  `,
  styles: `
    b {
      display: block;
    }
  `,
  host: { class: 'mz-notice', '[attr.data-tone]': "isDebt() ? 'late' : 'soon'", role: 'status' },
})
export class OrderNoticeComponent {
  /** Name of the order that is under way. */
  readonly order = input('');
  /** True when no order is under way, but a bill is overdue. */
  readonly isDebt = input(false);

  protected readonly ifPaid = IF_PAID;
  /** True when the service is suspended for debt. With an overdue bill alone it still works. */
  protected readonly isSuspended =
    inject(ProductService).selectedProduct.current?.suspensionDetail?.typeAction === 'SC';
}
