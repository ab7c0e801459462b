import { Component, inject } from '@angular/core';
import { environment } from '../../../environments/environment';
import { SwrveService } from '../../core/analytics/swrve.service';
import { TrackingService } from '../../core/analytics/tracking.service';
import { whileInView } from '../../core/in-view';
import { skipInProcess } from '../bill-rows';
import { BillList } from './bill-list';
import { BillListComponent } from './bill-list.component';

/** The bills of the selected product, and the way to their payment. */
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
  private readonly swrveService = inject(SwrveService);
  private readonly trackingService = inject(TrackingService);
  protected readonly list = inject(BillList);

  constructor() {
    whileInView(() => this.list.follow((isFirst) => this.manageInvoices(isFirst)).subscribe());
  }

  private manageInvoices(isFirst: boolean): void {
    this.list.receipt.update((rows) => rows && skipInProcess(rows));
    if (!isFirst) return;
    void this.trackingService.trackEvent({ code: environment.adjustEventTokens['billList'] });
    this.swrveService.event('pantalla_verdeuda');
  }
}
