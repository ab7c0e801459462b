import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { ProductDebts } from '../../billing/bill-records';
import { DebtsService } from '../../billing/entry/debts.service';
import { StorageService } from '../../core/storage/storage.service';
import { RowComponent } from '../../shared/cards/row.component';
import { HomeServiceCard } from './home-service-card';

/** Text of the row, and event of a tap: both depend on the product's debts. */
function rowFor(debts: ProductDebts | null | undefined): { label: string; event: string } {
  if ((debts?.positiveAmount?.amount ?? 0) > 0)
    return { label: 'Tienes un saldo a favor revísalo aquí', event: 'saldo_a_favor_click' };
  return debts?.sumTaxTotal && debts.sumTaxTotal !== '0.00'
    ? { label: 'Ver el detalle de mi recibo', event: 'ver_detalle_recibo_click' }
    : { label: 'Ver el detalle de mis recibos', event: 'ver_detalle_recibos_click' };
}

/** Leads to the details of the selected product's bill. */
@Component({
  selector: 'app-pay-amount-receipt',
  imports: [IonSkeletonText, RowComponent],
  template: `
    @if (loading()) {
      <div class="mz-card mz-row" aria-busy="true"><ion-skeleton-text animated /></div>
    } @else {
      <app-row
        [icon]="
          hasCredit()
            ? 'assets/icon/svg/ico sol.svg'
            : 'assets/quorvandix/home/shortcut-debs/pay-invoice-regular.svg'
        "
        [label]="row().label"
        (picked)="open()"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    ion-skeleton-text {
      width: 72%;
      height: 16px;
    }
  `,
})
export class PayAmountReceiptComponent extends HomeServiceCard {
  private readonly storage = inject(StorageService);
  private readonly debtsService = inject(DebtsService);
  private readonly made = performance.now();

  protected readonly loading = toSignal(this.productService.isPendingServicesDebt, {
    requireSync: true,
  });
  private readonly product = toSignal(this.productService.selectedProduct.current$);
  private readonly debts = computed(() => this.product()?.debts as ProductDebts | null | undefined);
  protected readonly row = computed(() => rowFor(this.debts()));
  protected readonly hasCredit = computed(() => (this.debts()?.positiveAmount?.amount ?? 0) > 0);

  override async open(): Promise<void> {
    if (this.refusesNewLine('ver_detalle_recibos')) return;
    this.storage.setNewServiceID();
    await this.reportTap({ firebase: this.row().event });
    void this.report({ load: ['Detalle de recibos', performance.now() - this.made] });
    await this.debtsService.openBill();
  }
}
