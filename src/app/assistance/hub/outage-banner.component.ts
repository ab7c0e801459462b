import { Component, computed, input, output } from '@angular/core';
import { ProactiveNotice } from '../../core/modal/modal.service';

const TITLES: Readonly<Record<ProactiveNotice['category'], string>> = {
  CCEE: 'Corte de energia en tu zona',
  TTPP: 'Mejoras en tu servicio',
  AAMM: 'Averia en tu servicio',
};

/** Banner about a fault or planned works that affect the home today; a tap shows the details. */
@Component({
  selector: 'app-outage-banner',
  template: `
    <div class="mz-notice" data-tone="soon">
      <button class="open" (click)="opened.emit()">
        <img class="mz-icon" src="assets/icon/svg/traza/icon_alert_warning.svg" alt="" />
        <b>{{ title() }}</b>
      </button>
      <button class="close" aria-label="Cerrar" (click)="closed.emit()">
        <img class="mz-icon" src="assets/icon/close_modal.svg" alt="" />
      </button>
    </div>
  `,
  styles: `
    .mz-notice {
      padding-block: 0;
      padding-inline-end: 0;
    }

    button {
      display: flex;
      align-items: center;
      gap: var(--mz-3);
      min-height: 48px;
    }

    .open {
      flex: 1;
    }

    .close {
      justify-content: center;
      width: 48px;
    }
  `,
})
export class OutageBannerComponent {
  readonly notice = input.required<ProactiveNotice>();
  readonly opened = output();
  readonly closed = output();

  protected readonly title = computed(() => TITLES[this.notice().category] ?? '');
}
