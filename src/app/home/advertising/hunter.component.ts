import { Component, inject, input, OnInit, output } from '@angular/core';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { customerType } from '../../core/analytics/customer-type';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { ProductService } from '../../core/products/product.service';
import { HunterCardData } from './data-advertising.service';

/** Shows an offer at the lower edge of the home, in the colours that came with it. */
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
    <button class="mz-icon-button" aria-label="Cerrar promoción" (click)="onClose()">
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
  private readonly analytics = inject(AnalyticsService);
  /** Product that the home showed when the offer appeared. */
  private readonly product = inject(ProductService).selectedProduct.current;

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
    const { product } = this;
    const dimension2 = customerType(product, true);
    await this.analytics.report({
      product,
      gtm: ['Hunter Promocional', action, label, { dimension2 }],
    });
    const nombre_elemento = this.dataHunter().title;
    void this.analytics.report({ product, firebaseBasic: [event, { nombre_elemento }] });
  }
}
