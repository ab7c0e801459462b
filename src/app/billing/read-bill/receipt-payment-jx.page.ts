import { afterNextRender, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, EMPTY, Observable, switchMap, takeUntil } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { loadTime } from '../../core/analytics/load-time';
import { CustomerService } from '../../core/customer/customer.service';
import { pageLeft } from '../../core/in-view';
import { whilePicked } from '../../core/last-pick';
import { formatAreaCodeIdentifier } from '../../core/products/fixed-line';
import { SelectedProduct } from '../../core/products/product-records';
import { OriginSystems } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { coverBelowHeader } from '../../core/spinner/below-header';
import { SEE_THROUGH } from '../../core/spinner/external-spinner.service';
import { BILLS_MISSING } from '../addresses';
import { ProductDebts } from '../bill-records';
import { AppLocalOrigin, BillExits, InteractiveBillService } from './interactive-bill.service';
import { ReceiptPaymentShellComponent } from './receipt-payment-shell.component';
import { jxBillRequest, JxInteractiveBillUrlRequest, VerolisService } from './verolis.service';

const LIST = 'intranet/summary/receipt-list';
const UNCONSOLIDATED = `${LIST}/receipt-payment-jx`;

/** One part of the bundle: how its bill is loaded, and by which addresses the bill leads to the payment. */
interface Part {
  label: string;
  ask: (request: JxInteractiveBillUrlRequest) => Observable<string | undefined>;
  isPayment: (address: string) => boolean;
}

/** Offers the two bills that a bundle has in detail: of its home services, and of its mobile lines. */
@Component({
  selector: 'app-receipt-payment-jx',
  imports: [ReceiptPaymentShellComponent],
  template: `
    <app-receipt-payment>
      <img class="mz-picture" src="assets/img/receipt/interactive-bill.svg" alt="" />
      <div class="mz-section"><h2>Selecciona el producto que deseas ver</h2></div>
      <div class="mz-card mz-list">
        <button class="mz-row" (click)="openHomeBill()">
          <img class="mz-icon" data-size="tile" src="assets/icon/svg/ico trio 102.svg" alt="" />
          <b>Ver detalle hogar</b>
          <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
        </button>
        @if (hasLines) {
          <button class="mz-row" (click)="openMobileBill()">
            <img class="mz-icon" data-size="tile" src="assets/icon/svg/ico cel 100.svg" alt="" />
            <b>Ver detalle móvil</b>
            <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
          </button>
        }
      </div>
    </app-receipt-payment>
  `,
  host: { class: 'ion-page' },
})
export class ReceiptPaymentJxComponent {
  private readonly router = inject(Router);
  private readonly analytics = inject(AnalyticsService);
  private readonly cover = coverBelowHeader();
  private readonly customerService = inject(CustomerService);
  private readonly productService = inject(ProductService);
  private readonly verolisService = inject(VerolisService);
  private readonly interactiveBill = inject(InteractiveBillService);
  private readonly left = pageLeft();

  protected readonly hasLines = !!this.productService.selectedProduct.current?.phonesList?.length;
  private readonly loadTime = loadTime();

  constructor() {
    afterNextRender(() => {
      const dimension1 = this.customerService.selectedCustomer.current?.documentNumber;
      void this.loadTime('Verolis JX', { dimension1 });
      void this.tagManager('pageview', 'view', 'Verolis JX');
    });
  }

  protected openHomeBill(): Promise<void> {
    return this.show({
      label: 'Ver detalle hogar',
      ask: (request) => this.verolisService.getUrlJxHogar(request),
      isPayment: (address) => address.includes(UNCONSOLIDATED),
    });
  }

  protected openMobileBill(): Promise<void> {
    return this.show({
      label: 'Ver detalle móvil',
      ask: (request) => this.verolisService.getUrlJxMobile(request),
      isPayment: (address) => address === `${AppLocalOrigin}/${UNCONSOLIDATED}`,
    });
  }

  private async show({ label, ask, isPayment }: Part): Promise<void> {
    await this.tagManager('Verolis JX', 'click', label);
    const product = this.productService.selectedProduct.current;
    const customer = this.customerService.selectedCustomer.current;
    const request = product && customer && jxBillRequest(product, customer);
    if (!request) return this.refuse();
    const bill$ = ask(request).pipe(
      whilePicked(this.productService.picked$),
      takeUntil(this.left),
      switchMap((address) =>
        address
          ? this.interactiveBill.open(address, this.exits(product, isPayment))
          : this.refuse(),
      ),
      catchError(() => EMPTY), // an error page shows already
    );
    this.cover(bill$, { opacity: SEE_THROUGH }).subscribe();
  }

  private async refuse(): Promise<void> {
    await this.router.navigateByUrl(BILLS_MISSING);
  }

  private exits(product: SelectedProduct, isPayment: Part['isPayment']): BillExits {
    const callback = `${AppLocalOrigin}/intranet/summary/receipt/jx`;
    const pay = () => this.router.navigate(billsOf(product), { replaceUrl: true });
    const stay = () => undefined; // this page lies below, and shows again
    const exitTo = (address: string) =>
      address === callback ? stay : isPayment(address) ? pay : undefined;
    return { callback, callbackPayment: '', exitTo };
  }

  private tagManager(category: string, action: string, label: string): Promise<void> {
    const dimension1 = this.customerService.selectedCustomer.current?.documentNumber;
    return this.analytics.report({ product: null, gtm: [category, action, label, { dimension1 }] });
  }
}

/** Page on which the bundle's bills are paid, as route commands. */
function billsOf({ debts, parkType, department, identifier }: SelectedProduct): string[] {
  if (String((debts as ProductDebts | null)?.debtConsolidatorMode) === '1')
    return [`/${UNCONSOLIDATED}`];
  const line =
    parkType === OriginSystems.KETU ? formatAreaCodeIdentifier(department, identifier) : identifier;
  return [`/${LIST}`, line];
}
