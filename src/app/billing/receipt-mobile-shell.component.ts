import { Component } from '@angular/core';
import { HeaderComponent } from '../shared/header/header.component';

/** Frame with the bar that stands above every page of bills. */
@Component({
  selector: 'app-receipt-mobile-shell',
  imports: [HeaderComponent],
  template: '<app-header title="Pago de recibo" backTo="intranet/summary" calendar />',
  styles: ':host { display: contents }',
})
export class ReceiptMobileShellComponent {}
