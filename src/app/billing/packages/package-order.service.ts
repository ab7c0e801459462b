import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap, tap, throwError } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { isHandled } from '../../core/api/handled-error';
import { CustomerService } from '../../core/customer/customer.service';
import { Once } from '../../core/once';
import { BalancesService } from '../../core/products/balances.service';
import { SelectedProduct } from '../../core/products/product-records';
import { isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { RegulatoryRequest } from '../../orders/after-sale/regulatory-request';
import { ExternalService, PackageOrder } from '../../orders/external.service';
import { PackageFlowService } from './package-flow.service';
import { PickedPackage } from './package-records';

/** What came of a purchase; nothing was ordered where the balance is too small, or not known. */
export type PurchaseEnd =
  | 'bought'
  | 'refused'
  /** The order may have arrived all the same. */
  | 'unanswered'
  | 'balance unknown'
  | { balance: number };

/** Ends the work without an echo: the customer may try again at once. */
class NotBought extends Error {
  constructor(readonly end: PurchaseEnd) {
    super('not bought');
  }
}

/** Buys packages. A second tap joins the first, and an order goes on when its page is left. */
@Injectable({ providedIn: 'root' })
export class PackageOrderService {
  private readonly flow = inject(PackageFlowService);
  private readonly externalService = inject(ExternalService);
  private readonly balancesService = inject(BalancesService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly analytics = inject(AnalyticsService);
  private readonly purchase = new Once<PurchaseEnd>();

  buy(item: PickedPackage, hasConsent: boolean): Observable<PurchaseEnd> {
    const { product, line, paqueteId } = item;
    return this.purchase
      .run(
        () =>
          this.checkBalance(product, Number(item.amount)).pipe(
            switchMap(() => this.order(item)),
            tap((order) => this.bought(item, order, hasConsent)),
            map((): PurchaseEnd => 'bought'),
          ),
        `${line} ${paqueteId}`,
      )
      .pipe(
        catchError((error: unknown) =>
          error instanceof NotBought ? of(error.end) : throwError(() => error),
        ),
      );
  }

  /** A balance that the home could not have is asked for once more. */
  private checkBalance(product: SelectedProduct, price: number): Observable<unknown> {
    if (!isPrepaidProduct(product)) return of(null);
    const balance$ = product.balanceToUp
      ? of(product.balanceToUp)
      : this.balancesService.ask(product).pipe(
          map(({ prepaidBalance }) => prepaidBalance),
          catchError(() => of(null)),
        );
    return balance$.pipe(
      tap((known) => {
        const balance = known ? Number(known.amount) : NaN;
        if (Number.isNaN(balance)) throw new NotBought('balance unknown');
        if (balance < price) throw new NotBought({ balance });
      }),
    );
  }

  private order({ line, paqueteId, billingMethod }: PickedPackage) {
    const { documentNumber = '', documentType = '' } = this.customer;
    return this.externalService
      .generatePackageMobileProvision({
        phone: line,
        documentNumber,
        idPaquete: paqueteId,
        lineType: billingMethod,
        documentType,
      })
      .pipe(
        catchError((error: unknown) => {
          if (isRefusal(error)) throw new NotBought('refused');
          this.forgetAnswers();
          throw isHandled(error) ? error : new NotBought('unanswered');
        }),
        map(({ body }) => {
          if (body?.responseCode === '0') return body.responseData ?? {};
          if (body?.responseCode) throw new NotBought('refused');
          this.forgetAnswers();
          throw new NotBought('unanswered');
        }),
      );
  }

  private bought(item: PickedPackage, order: Partial<PackageOrder>, hasConsent: boolean): void {
    const { product } = item;
    this.productService.clearInfoServices(); // the home asks for balance and allowances again
    if (this.flow.picked === item) this.flow.bought = { item, order };
    if (isPrepaidProduct(product)) return this.payFromBalance(item);
    const { documentNumber = '', documentType = '' } = this.customer;
    this.saveBD({
      transactionType: 'PURCHASE',
      offerType: 'PACKAGE',
      documentType,
      documentNumber,
      originProductType: 'MOVIL',
      productID: product.productID,
      piValues: { publicId: item.line },
      destiny: {
        offerCodePS: item.paqueteId,
        name: item.name,
        totalPriceWithTax: String(item.amount),
      },
      additionalData: [{ key: 'consentToShareData', value: hasConsent ? 'Y' : 'N' }],
    });
  }

  private get customer() {
    return (
      this.customerService.selectedCustomer.current ?? { documentNumber: '', documentType: '' }
    );
  }

  /** Until the home has asked again, the next package is paid from what is left. */
  private payFromBalance({ line, amount: price }: PickedPackage): void {
    const product = this.productService.selectedProduct.current;
    if (product?.identifier !== line || !product.balanceToUp) return;
    const { balanceToUp } = product;
    const amount = Math.round((balanceToUp.amount - Number(price)) * 100) / 100;
    this.productService.updateSelectedProduct(product, { balanceToUp: { ...balanceToUp, amount } });
  }

  /** Nobody knows what was bought: balance and packages are asked for before the next purchase. */
  private forgetAnswers(): void {
    this.productService.forgetAnswers();
    this.flow.begin();
  }

  /** The purchase stands, whatever comes of the record. */
  private saveBD(record: RegulatoryRequest): void {
    const log = (event: string) => void this.analytics.report({ firebase: event });
    this.externalService.getProvisionRegulatoryTransaction(record).subscribe({
      next: () => log('ok_save_bd_package'),
      error: () => log('error_save_bd_package'),
    });
  }
}

/** The back end has read the order and does not take it. Whatever else fails may have been bought. */
const isRefusal = (error: unknown) =>
  error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500;
