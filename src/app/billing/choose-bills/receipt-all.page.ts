import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { onBackKey } from '../../core/back-key';
import { whileInView } from '../../core/in-view';
import { ContractedProduct } from '../../core/products/product-records';
import { isPrepaidProduct } from '../../core/products/product-types';
import { ProductSelectComponent } from '../../shared/select/product-select.component';
import { BILLS_REFUSED } from '../addresses';
import { DebtsService } from '../entry/debts.service';
import { BillList } from './bill-list';
import { BillListComponent } from './bill-list.component';
import { SelectListComponent } from './select-list.component';

/** Shows the bills of home services and of the bundle, as the older back offices send them. */
@Component({
  selector: 'app-receipt-all',
  imports: [BillListComponent, ProductSelectComponent, SelectListComponent],
  template: `
    <app-bill-list [canPay]="list.isBundleWithOthers()" paymentTitle="Pago de recibo">
      <div class="selector">
        <app-select [type]="5" [isListShown]="showSelect()" (showSelect)="onShowSelect()" />
        @if (showSelect()) {
          <app-select-list
            (showSelect)="showSelect.set($event)"
            (newCurrentProduct)="onChangeProduct($event)"
          />
        }
      </div>
    </app-bill-list>
  `,
  styles: `
    .selector {
      position: relative;
    }

    app-select-list {
      position: absolute;
      inset: calc(100% + var(--mz-2)) 0 auto;
      z-index: 1;
    }
  `,
  providers: [BillList],
  host: { class: 'ion-page' },
})
export class ReceiptAllComponent {
  private readonly router = inject(Router);
  private readonly debtsService = inject(DebtsService);
  private readonly observabilityService = inject(ObservabilityService);
  protected readonly list = inject(BillList);
  protected readonly showSelect = signal(false);

  constructor() {
    onBackKey((next) => (this.showSelect() ? this.showSelect.set(false) : next()));
    whileInView(() => this.list.follow(() => this.checkBills()).subscribe());
  }

  protected onShowSelect(): void {
    this.showSelect.update((isOpen) => !isOpen);
  }

  protected onChangeProduct(product: ContractedProduct): void {
    void this.debtsService.changeProduct(product);
  }

  private checkBills(): void {
    this.observabilityService.registerPageAction('Balance', this.list.age);
    if (!this.list.receipt()?.length && !isPrepaidProduct(this.list.product()))
      void this.router.navigateByUrl(BILLS_REFUSED, { replaceUrl: true });
  }
}
