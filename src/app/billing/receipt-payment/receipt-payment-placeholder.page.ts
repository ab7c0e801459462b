import { Component } from '@angular/core';
import { ReceiptPaymentShellComponent } from './receipt-payment-shell.component';

/** The address above the bundle's bills has no content of its own. */
@Component({
  selector: 'app-receipt-payment-placeholder',
  imports: [ReceiptPaymentShellComponent],
  template: '<app-receipt-payment><p>receipt-payment works!</p></app-receipt-payment>',
  host: { class: 'ion-page' },
})
export class ReceiptPaymentPlaceholderComponent {}
