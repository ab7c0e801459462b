import { Component, input, OnInit } from '@angular/core';

const ON_AUTOMATIC_DEBIT =
  'Esta línea se encuentra en <b>débito automático</b>. Recuerda tener saldo en tu tarjeta y que no se encuentre vencida.';

const NOTICES: Readonly<Record<number, string>> = {
  2: 'Estamos efectuando el <b>débito automático</b> de tu deuda total. No realices el pago de tu recibo y evita un cobro doble.',
  3: 'Para efectuar el <b>débito automático</b> recuerda tener saldo en tu tarjeta y que no se encuentre vencida. <b>Deberás</b> pagar tu deuda total con el botón continuar.',
  10: 'Pronto podrás pagar tus recibos por aquí. Mientras tanto, paga por tu banco o medio favorito. Recuerda hacerlo con tu cuenta financiera.',
};

/** Tells how bills are paid: by automatic debit, or not here. It does not change once it shows. */
@Component({
  selector: 'app-info-message',
  template: `
    <img class="mz-icon" [src]="icon" alt="" />
    <p [innerHTML]="notice"></p>
  `,
  host: { class: 'mz-notice' },
})
export class InfoMessageComponent implements OnInit {
  /** Number of the notice; without one the two flags choose. */
  readonly type = input<number | string>();
  readonly showNormalMessage = input(false);
  readonly showInProcessMessage = input(false);

  protected icon = '';
  protected notice = '';

  ngOnInit(): void {
    const byFlags = Number(this.showNormalMessage()) + 2 * Number(this.showInProcessMessage());
    const type = Number(this.type() ?? byFlags);
    this.notice = NOTICES[type] ?? ON_AUTOMATIC_DEBIT;
    this.icon =
      type === 10
        ? 'assets/icon/alert-warning-blue.svg'
        : 'assets/reingenieria/icon/alert-info.svg';
  }
}
