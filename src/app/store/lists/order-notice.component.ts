import { Component, input } from '@angular/core';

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
        <b>Tu servicio esta suspendido por deuda.</b>
        Cuando cancele, podrá adquirir más servicios.
      } @else {
        <b>{{ name() ? 'Solicitud en proceso ' + name() : 'Tienes un pedido en proceso' }}.</b>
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
  /** Of what is under way, where it is of the same kind. */
  readonly name = input('');
  /** Nothing is under way: a bill is overdue. */
  readonly isDebt = input(false);
}
