import { Component, inject } from '@angular/core';
import { SUPPORT_CHAT_LINK } from '../core/constants/links';
import { LinkOpenerService } from '../core/links/link-opener.service';

/** Says that a bill has no amount. The bills after it cannot be paid either, as the oldest comes first. */
@Component({
  selector: 'app-unreadable-bill',
  template: `
    <img class="mz-icon" src="assets/reingenieria/icon/alert-info.svg" alt="" />
    <p>
      No pudimos leer el monto de uno de tus recibos. Los siguientes se pagan después de él.
      <button class="mz-link" (click)="links.open(chat)">Escríbele a un asesor</button>
    </p>
  `,
  host: { class: 'mz-notice', 'data-tone': 'soon' },
})
export class UnreadableBillComponent {
  protected readonly links = inject(LinkOpenerService);
  protected readonly chat = SUPPORT_CHAT_LINK;
}
