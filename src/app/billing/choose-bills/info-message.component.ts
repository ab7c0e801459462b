import { Component, input, OnInit, signal } from '@angular/core';

interface Notice {
  icon: string;
  /** In turns plain and bold. */
  pieces: readonly string[];
}

const INFO = 'assets/reingenieria/icon/alert-info.svg';

const ON_AUTOMATIC_DEBIT: Notice = {
  icon: INFO,
  pieces: [
    'Esta línea se encuentra en ',
    'débito automático',
    '. Recuerda tener saldo en tu tarjeta y que no se encuentre vencida.',
  ],
};

const NOTICES: Readonly<Record<number, Notice>> = {
  2: {
    icon: INFO,
    pieces: [
      'Estamos efectuando el ',
      'débito automático',
      ' de tu deuda total. No realices el pago de tu recibo y evita un cobro doble.',
    ],
  },
  3: {
    icon: INFO,
    pieces: [
      'Para efectuar el ',
      'débito automático',
      ' recuerda tener saldo en tu tarjeta y que no se encuentre vencida. ',
      'Deberás',
      ' pagar tu deuda total con el botón continuar.',
    ],
  },
  10: {
    icon: 'assets/icon/alert-warning-blue.svg',
    pieces: [
      'Pronto podrás pagar tus recibos por aquí. Mientras tanto, paga por tu banco o medio favorito. Recuerda hacerlo con tu cuenta financiera.',
    ],
  },
};

/** Tells how bills are paid: by automatic debit, or not here. What it says is decided once. */
@Component({
  selector: 'app-info-message',
  template: `
    <img class="mz-icon" [src]="notice().icon" alt="" />
    <p>
      @for (piece of notice().pieces; track $index) {
        @if ($odd) {
          <b>{{ piece }}</b>
        } @else {
          <span>{{ piece }}</span>
        }
      }
    </p>
  `,
  host: { class: 'mz-notice' },
})
export class InfoMessageComponent implements OnInit {
  /** Without one, the two flags choose. */
  readonly type = input<number | string>();
  readonly showNormalMessage = input(false);
  readonly showInProcessMessage = input(false);

  protected readonly notice = signal(ON_AUTOMATIC_DEBIT);

  ngOnInit(): void {
    const byFlags = Number(this.showNormalMessage()) + 2 * Number(this.showInProcessMessage());
    this.notice.set(NOTICES[Number(this.type() ?? byFlags)] ?? ON_AUTOMATIC_DEBIT);
  }
}
