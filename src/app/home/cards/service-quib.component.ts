import { Component, inject } from '@angular/core';
import { delay } from 'rxjs';
import { customerType } from '../../core/analytics/customer-type';
import { ProductTypes } from '../../core/products/product-types';
import { purchaseLine } from '../../core/products/purchase-line';
import { CardPagesService } from '../card-pages.service';
import { ServiceRowComponent } from './service-row.component';
import { WebPageCard } from './web-page-card';

const { RODIVED, PREPAGO, POSTPAGO_JX } = ProductTypes;
const TITLE = 'Promociones Quib';

/** By kind of line: the card that must come first on the page, so that this row gets the heading. */
const FIRST: Readonly<Record<number, string>> = {
  [RODIVED]: 'app-service-rodived',
  [PREPAGO]: 'app-service-rodived',
  [POSTPAGO_JX]: 'app-service-pass-gigabytes',
};

/** Leads to promotions for prepaid lines. */
@Component({
  selector: 'app-service-quib',
  imports: [ServiceRowComponent],
  template: `
    @if (!isDeeplink) {
      <app-service-row
        selector="app-service-quib"
        [created]="created"
        [headedBy]="headedBy"
        [label]="title"
        icon="assets/icon/svg/iconquib.svg"
        (picked)="open()"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ServiceQuibComponent extends WebPageCard {
  private readonly cardPages = inject(CardPagesService);
  protected readonly title = TITLE;
  protected readonly created =
    (this.type === 'mobile'
      ? this.customerService.jxComponentsCreated.current
      : this.customerService.componentsCreated.current) ?? [];

  protected get headedBy(): string {
    return FIRST[this.selectedProduct.productID] ?? 'app-service-change-plan';
  }

  override open(): void {
    void this.reportTap({ gtm: TITLE });
    this.openWebPage(
      TITLE,
      '/intranet/summary/view-quib',
      this.cardPages.getUrlQuib(purchaseLine(this.selectedProduct)).pipe(delay(1000)),
      { dimension4: customerType(this.selectedProduct, true) },
    );
  }
}
