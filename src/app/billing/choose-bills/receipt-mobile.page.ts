import { Component } from '@angular/core';
import { ReceiptMobileShellComponent } from '../receipt-mobile-shell.component';
import { ReceiptMobileComponent } from './receipt-mobile.component';

/** The bills of a mobile line that an older back office sends. */
@Component({
  selector: 'app-receipt-mobile-page',
  imports: [ReceiptMobileComponent, ReceiptMobileShellComponent],
  template: `
    <app-receipt-mobile-shell>
      <app-receipt-mobile />
    </app-receipt-mobile-shell>
  `,
  host: { class: 'ion-page' },
})
export class ReceiptMobilePage {}
