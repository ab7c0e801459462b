import { Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { takeUntil } from 'rxjs';
import { formatDate } from '../../core/date-formats';
import { pageLeft, whileInView } from '../../core/in-view';
import { ModalService, ModalType } from '../../core/modal/modal.service';
import { getOriginSystem } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { SolesPipe } from '../../shared/pipes/soles.pipe';
import { SuspensionLineComponent } from '../../shared/suspension/suspension-line.component';
import { DebtInvoice, ProductDebts } from '../bill-records';
import { getMonth } from '../bill-rows';
import { DebtsService } from '../entry/debts.service';
import { PaymentStartService } from '../pay-bills/payment-start.service';
import { billedLine } from '../pay-bills/single-payment';
import { ReceiptMobileShellComponent } from '../receipt-mobile-shell.component';
import { canBeChosen, monthGroups } from './month-groups';

/** Shows the bills of a bundle whose services have one each. They are paid one at a time. */
@Component({
  selector: 'app-no-consolidation',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    ReceiptMobileShellComponent,
    SolesPipe,
    SuspensionLineComponent,
  ],
  templateUrl: './no-consolidation.page.html',
  styleUrl: './no-consolidation.page.scss',
  host: { class: 'ion-page' },
})
export class NoConsolidationComponent {
  private readonly modalService = inject(ModalService);
  private readonly productService = inject(ProductService);
  private readonly debtsService = inject(DebtsService);
  private readonly paymentStart = inject(PaymentStartService);
  private readonly left = pageLeft();

  protected readonly product = toSignal(this.productService.selectedProduct.current$);
  /** Debts of the product, as a signal of their own: other changes of the product must not reset the choice. */
  protected readonly debts = computed(
    () => this.product()?.debts as ProductDebts | null | undefined,
  );
  private readonly invoiceList = computed(() => this.debts()?.invoiceList ?? []);
  protected readonly invoiceMonths = computed(() => monthGroups(this.invoiceList()));
  protected readonly selectedReceipt = linkedSignal<DebtInvoice | undefined>(
    () => this.invoiceMonths()[0]?.bills[0],
  );
  protected readonly checkDefault = computed(() => {
    const bill = this.selectedReceipt();
    return bill && this.keyOf(bill);
  });

  constructor() {
    whileInView(() => this.load());
  }

  protected keyOf({ invoiceNumber, traceId }: DebtInvoice): string {
    return `${invoiceNumber}${traceId}`;
  }

  protected canBeChosen(bill: DebtInvoice): boolean {
    return canBeChosen(bill, this.invoiceList(), this.invoiceMonths());
  }

  protected convertDateMonth(month = 0): string {
    return getMonth(String(month)).full;
  }

  /** Turns YYYYMMDD into "05 de marzo". */
  protected convertDebtDate(date: string): string {
    if (!date) return '';
    const day = date.replace(/(....)(..)(..)/, '$1-$2-$3');
    return `${formatDate(day, 'DD')} de ${formatDate(day, 'MMMM')}`;
  }

  protected onSelectedDebt(bill: DebtInvoice): void {
    this.selectedReceipt.set(bill);
  }

  protected onPayDebt(): void {
    const product = this.productService.selectedProduct.current;
    const bill = this.selectedReceipt();
    if (!product || !bill) return;
    const failed = () => void this.tellFailure();
    this.paymentStart
      .openFor(product, bill, billedLine(product, bill), { failed })
      .pipe(takeUntil(this.left))
      .subscribe();
  }

  /** Loads the debts when they are unknown, as after a payment. */
  private load(): void {
    if (this.product() && !this.debts())
      void this.debtsService.getDebts({ stays: true, isAsked: false });
  }

  private async tellFailure(): Promise<void> {
    const dimensions = {
      dimension4: 'Recibos deuda JX',
      dimension8: getOriginSystem(this.product()),
    };
    await this.modalService.onOpenModal(ModalType.error, {
      gtm: ['pageview', 'view', 'Ups algo salió mal', dimensions],
    });
    this.load();
  }
}
