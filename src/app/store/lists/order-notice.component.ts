import { Component, input } from '@angular/core';

/** Says above the offers why nothing can be bought now. */
@Component({
  selector: 'app-order-notice',
  template: `
    <img class="mz-icon" src="assets/icon/alert_icon.svg" alt="" />
    <span>
      <b>{{ name() ? 'Solicitud en proceso ' + name() : 'Tienes un pedido en proceso' }}.</b>
      Cuando finalice, podrás solicitar uno nuevo.
    </span>
  `,
  styles: `
    b {
      display: block;
    }
  `,
  host: { class: 'mz-notice', 'data-tone': 'soon', role: 'status' },
})
export class OrderNoticeComponent {
  /** Of what is under way, where it is of the same kind. */
  readonly name = input('');
}
