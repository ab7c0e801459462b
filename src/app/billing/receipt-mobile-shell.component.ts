import { Component } from '@angular/core';
import { HeaderComponent } from '../shared/header/header.component';

/** The bar above every page of bills. */
@Component({
  selector: 'app-receipt-mobile-shell',
  imports: [HeaderComponent],
  template: `
    <app-header
      [type]="13"
      title="Pago de recibo"
      [showBtn]="true"
      [showBack]="true"
      backButton="intranet/summary"
    />
    <ng-content />
  `,
  styles: ':host { display: contents }',
})
export class ReceiptMobileShellComponent {}
