import { Component, inject } from '@angular/core';
import { environment } from '../../../environments/environment';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { whileInView } from '../../core/in-view';
import { skipInProcess } from '../bill-rows';
import { BillList } from './bill-list';
import { BillListComponent } from './bill-list.component';

/** Shows the bills of the selected product, and the way to their payment. */
@Component({
  selector: 'app-receipt-mobile',
  imports: [BillListComponent],
  template: `
    <app-bill-list [canPay]="!list.isBundleWithOthers()" [tellsProcess]="true">
      <ng-content />
    </app-bill-list>
  `,
  styles: ':host { display: contents }',
  providers: [BillList],
})
export class ReceiptMobileComponent {
  private readonly analytics = inject(AnalyticsService);
  protected readonly list = inject(BillList);

  constructor() {
    whileInView(() => this.list.follow((isFirst) => this.manageInvoices(isFirst)).subscribe());
  }

  private manageInvoices(isFirst: boolean): void {
    this.list.receipt.update((rows) => rows && skipInProcess(rows));
    if (!isFirst) return;
    void this.analytics.report({
      adjust: environment.adjustEventTokens['billList'],
      swrve: 'pantalla_verdeuda',
    });
  }
}
