import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ProductService } from '../../core/products/product.service';
import { ProductSelectComponent } from '../../shared/select/product-select.component';
import { SuspensionLineComponent } from '../../shared/suspension/suspension-line.component';
import { ReceiptMobileComponent } from './receipt-mobile.component';

/** Shows the bills of the selected product. Another product can be picked above them. */
@Component({
  selector: 'app-receipt-list',
  imports: [ProductSelectComponent, ReceiptMobileComponent, SuspensionLineComponent],
  template: `
    <app-receipt-mobile>
      @if (product()?.isSuspend) {
        <app-suspension-line />
      }
      <app-select [type]="8" />
    </app-receipt-mobile>
  `,
  host: { class: 'ion-page' },
})
export class ReceiptListComponent {
  protected readonly product = toSignal(inject(ProductService).selectedProduct.current$);
}
