import { Component } from '@angular/core';
import { ProductSelectComponent } from '../../shared/select/product-select.component';
import { ReceiptMobileShellComponent } from '../receipt-mobile-shell.component';
import { ReceiptMobileComponent } from '../receipt-mobile.component';

/** The bills of the selected product. Another product can be picked above them. */
@Component({
  selector: 'app-receipt-list',
  imports: [ProductSelectComponent, ReceiptMobileComponent, ReceiptMobileShellComponent],
  template: `
    <app-receipt-mobile-shell>
      <app-receipt-mobile>
        <app-select [type]="8" />
      </app-receipt-mobile>
    </app-receipt-mobile-shell>
  `,
  host: { class: 'ion-page' },
})
export class ReceiptListComponent {}
