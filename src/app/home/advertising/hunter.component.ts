import { Component, inject, input, OnInit, output } from '@angular/core';
import { eventContext } from '../../core/analytics/event-context';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { GtmService } from '../../core/analytics/gtm.service';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { HunterCardData } from './data-advertising.service';

/** An offer at the lower edge of the home, in the colours that came with it. */
@Component({
  selector: 'app-hunter',
  template: `
    <button
      class="offer"
      [disabled]="!dataHunter().link"
      [style.color]="dataHunter().fontColor ?? '#FFFFFF'"
      (click)="onRedirectLink()"
    >
      @if (dataHunter().imageUrl) {
        <img
          [src]="dataHunter().imageUrl"
          [attr.data-format]="dataHunter().imageFormat ?? 'C'"
          alt=""
        />
      }
      <span>
        <b>{{ dataHunter().title }}</b>
        <small>{{ dataHunter().body }}</small>
      </span>
    </button>
    <button class="cross" aria-label="Cerrar promoción" (click)="onClose()">
      <img class="mz-icon" src="assets/icon/close_modal.svg" alt="" />
    </button>
  `,
  styleUrl: './hunter.component.scss',
  host: { '[style.background-color]': "dataHunter().color ?? '#F59C00'" },
})
export class HunterComponent implements OnInit {
  readonly dataHunter = input.required<HunterCardData>();
  readonly closed = output();

  private readonly links = inject(LinkOpenerService);
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly context = eventContext();

  ngOnInit(): void {
    void this.report('view', this.dataHunter().title, 'hunter_view');
  }

  protected async onRedirectLink(): Promise<void> {
    const { title, link } = this.dataHunter();
    await this.report('click', title, 'hunter_click');
    this.links.open(link);
  }

  protected async onClose(): Promise<void> {
    await this.report('click', 'cerrar', 'cerrar_hunter_click');
    this.closed.emit();
  }

  private async report(action: string, label: string, event: string): Promise<void> {
    const { selectedProduct, selectedCustomer, getDefaultDimensions } = this.context;
    await this.gtmService.pushGTM('Hunter Promocional', action, label, {
      ...getDefaultDimensions(),
      dimension2: this.gtmService.getTypeCustomer(selectedProduct, true),
    });
    this.firebaseAnalytics.setFirebaseBasicDimensions(event, selectedProduct, selectedCustomer, {
      nombre_elemento: this.dataHunter().title,
    });
  }
}
