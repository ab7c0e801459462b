import { Component, computed, input } from '@angular/core';

const ON_AUTOMATIC_DEBIT =
  'Esta línea se encuentra en <b>débito automático</b>. Recuerda tener saldo en tu tarjeta y que no se encuentre vencida.';

const NOTICES: Readonly<Record<number, string>> = {
  2: 'Estamos efectuando el <b>débito automático</b> de tu deuda total. No realices el pago de tu recibo y evita un cobro doble.',
  3: 'Para efectuar el <b>débito automático</b> recuerda tener saldo en tu tarjeta y que no se encuentre vencida. <b>Deberás</b> pagar tu deuda total con el botón continuar.',
  10: 'Pronto podrás pagar tus recibos por aquí. Mientras tanto, paga por tu banco o medio favorito. Recuerda hacerlo con tu cuenta financiera.',
};

/** Tells how bills are paid: by automatic debit, or not here. */
@Component({
  selector: 'app-info-message',
  template: `
    <img class="mz-icon" [src]="icon()" alt="" />
    <p [innerHTML]="notice()"></p>
  `,
  host: { class: 'mz-notice' },
})
export class InfoMessageComponent {
  /** Number of the notice; without one the two flags choose. */
  readonly type = input<number | string>();
  readonly showNormalMessage = input(false);
  readonly showInProcessMessage = input(false);

  private readonly kind = computed(() => {
    const byFlags = Number(this.showNormalMessage()) + 2 * Number(this.showInProcessMessage());
    return Number(this.type() ?? byFlags);
  });
  protected readonly notice = computed(() => NOTICES[this.kind()] ?? ON_AUTOMATIC_DEBIT);
  protected readonly icon = computed(() =>
    this.kind() === 10
      ? 'assets/icon/alert-warning-blue.svg'
      : 'assets/reingenieria/icon/alert-info.svg',
  );
}
