import { Component } from '@angular/core';
import { ReceiptMobileComponent } from './receipt-mobile.component';

/** Shows the bills of a mobile line that an older back office sends. */
@Component({
  selector: 'app-receipt-mobile-page',
  imports: [ReceiptMobileComponent],
  template: '<app-receipt-mobile />',
  host: { class: 'ion-page' },
})
export class ReceiptMobilePage {}
