import { Component, computed, inject, input, linkedSignal, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { takeUntil } from 'rxjs';
import { environment } from '../../../../environments/environment';
import { DebtInvoice, ProductDebts } from '../../../billing/bill-records';
import { getMonth } from '../../../billing/bill-rows';
import { PaymentStartService } from '../../../billing/pay-bills/payment-start.service';
import { BilledLine, getSinCodePostal } from '../../../billing/pay-bills/single-payment';
import { AnalyticsService } from '../../../core/analytics/analytics.service';
import { pageLeft } from '../../../core/in-view';
import { formatFixedLineIdentifier, hasLandline } from '../../../core/products/fixed-line';
import { SelectedProduct } from '../../../core/products/product-records';
import { isBundleProduct } from '../../../core/products/product-types';
import { ProductService } from '../../../core/products/product.service';
import { SolesPipe } from '../../../shared/pipes/soles.pipe';

/**
 * Lists the bills of the selected product, and pays the chosen one. So far no page sets `receiptPaymentPage`, so the
 * card stays empty.
 */
@Component({
  selector: 'app-pay-amount',
  imports: [IonButton, SolesPipe],
  templateUrl: './bill-payment-amount.component.html',
  styles: `
    :host {
      display: contents;
    }

    .late {
      color: var(--mz-late);
    }

    .closed :is(b, .mz-amount) {
      color: var(--mz-text-soft);
    }
  `,
})
export class BillPaymentAmountComponent implements OnInit {
  /** Shows the bills; without it the component stays empty. */
  readonly receiptPaymentPage = input(false);

  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly paymentStart = inject(PaymentStartService);
  private readonly left = pageLeft();

  private readonly product = toSignal(this.productService.selectedProduct.current$);
  /** Debts of the selected product; a payment is for the same product. */
  private readonly debts = computed(() => this.product()?.debts as ProductDebts | null | undefined);
  protected readonly receipts = computed(() => this.debts()?.invoiceList ?? []);
  protected readonly chosen = linkedSignal<DebtInvoice | undefined>(() => this.receipts()[0]);

  ngOnInit(): void {
    this.productService.isPendingServicesDebt.next(false);
    void this.validate();
  }

  protected keyOf({ invoiceDate, identifier }: DebtInvoice): string {
    return `${invoiceDate}${identifier}`;
  }

  protected getValue(bill: DebtInvoice): void {
    this.chosen.set(bill);
  }

  protected convertDateMonth(date: string): string {
    return getMonth(date.slice(4, 6)).full;
  }

  /** Day and month of a date in YYYYMMDD: " el 05 mar". */
  protected convertDebtReceiptDate(date: string): string {
    return (
      date && ` el ${date.slice(6, 8)} ${this.convertDateMonth(date).slice(0, 3).toLowerCase()}`
    );
  }

  protected getWebView(): void {
    const product = this.productService.selectedProduct.current;
    const bill = this.chosen();
    if (!product || !bill) return;
    void this.analytics.report({
      adjust: environment.adjustEventTokens['payBill'],
      gtm: ['pagos', 'click', 'Continuar', { dimension10: bill.taxTotal }],
    });
    this.paymentStart
      .openFor(product, bill, lineOf(product, bill), { limit: null })
      .pipe(takeUntil(this.left))
      .subscribe();
  }

  private async validate(): Promise<void> {
    await this.analytics.report({
      swrve: 'home_pagar',
      gtm: ['banner', 'view', 'monto a pagar'],
    });
    if (!this.debts()) await this.analytics.report({ gtm: ['Error', 'view', 'pagos'] });
  }
}

/** Line for which a bill is paid: in a bundle the bill's own, otherwise the product's. */
export function lineOf(
  product: Pick<SelectedProduct, 'productID' | 'department' | 'identifier'>,
  bill: DebtInvoice,
): BilledLine {
  const { productID, department, identifier } = product;
  const number = isBundleProduct(product) ? bill.identifier : identifier;
  return {
    displayedText: formatFixedLineIdentifier(department, identifier, productID),
    identifier: hasLandline(productID) ? getSinCodePostal(department, number ?? '') : number,
  };
}
