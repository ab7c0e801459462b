import { Component, inject, input } from '@angular/core';
import { links } from '../../../environments/links';
import { query } from '../../core/api/query';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { Browser } from '../../platform/browser';
import { AppShare } from '../../platform/operator-plugins';
import { Phone } from '../../platform/phone';
import { sheetClose } from '../sheet-close';
import { SharingApp, storeOf } from './app-stores';

const FOLDER = 'assets/quorvandix/autogestion-hogar/sharing-wifi/image-';

/** Sends a network's name and password through another app. The sheet stays open: there may be more guests. */
@Component({
  selector: 'app-action-sheet-sharing',
  template: `
    <div class="mz-sheet-body">
      <button class="close" aria-label="Cerrar" (click)="close()">
        <img class="mz-icon" src="assets/icon/close_modal.svg" alt="" />
      </button>
      <h2 class="mz-display">Compartir mi contraseña por</h2>
      <div class="apps">
        <button (click)="shareByWhatsapp()">
          <img src="${FOLDER}whatsapp.svg" alt="" />Whatsapp
        </button>
        <button (click)="shareBy('instagram')">
          <img src="${FOLDER}instagram.svg" alt="" />Instagram
        </button>
        <button (click)="shareByMessage()">
          <img src="${FOLDER}message.svg" alt="" />Mensajes
        </button>
        <button (click)="shareBy('facebook')">
          <img src="${FOLDER}facebook.svg" alt="" />Facebook
        </button>
      </div>
    </div>
  `,
  styles: `
    h2 {
      padding-right: var(--mz-6);
    }

    .apps {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(4.25rem, 1fr));
      gap: var(--mz-2);
    }

    .apps button {
      display: grid;
      justify-items: center;
      gap: var(--mz-2);
      padding-block: var(--mz-2);
      font: var(--mz-small);
    }

    .apps img {
      width: 44px;
    }
  `,
})
export class SharingSheetComponent {
  readonly body = input.required<{ txt: string; pass: string }>();

  protected readonly close = sheetClose();
  private readonly browser = inject(Browser);
  private readonly links = inject(LinkOpenerService);
  private readonly phone = inject(Phone);

  protected async shareByWhatsapp(): Promise<void> {
    const text = this.message();
    try {
      await AppShare.share({ app: 'whatsapp', text });
    } catch {
      this.links.open(`${links.whatsappSite}/send${query({ text })}`);
    }
  }

  protected shareByMessage(): void {
    // both kinds of phone understand this form
    this.browser.openOutside(`sms:?&body=${encodeURIComponent(this.message())}`);
  }

  protected async shareBy(app: SharingApp): Promise<void> {
    try {
      const { result } = await AppShare.canShare({ app });
      if (!result) throw new Error('not installed');
      await AppShare.share({ app, text: this.message() });
    } catch {
      this.browser.openOutside(storeOf(app, this.phone));
    }
  }

  private message(): string {
    const { txt, pass } = this.body();
    return `Usuario: ${txt}\nContraseña: ${pass}`;
  }
}
