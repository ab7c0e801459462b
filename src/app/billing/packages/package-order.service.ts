import { inject, Injectable } from '@angular/core';
import { AsyncSubject, map, Observable } from 'rxjs';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { CustomerService } from '../../core/customer/customer.service';
import { isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { purchaseLine } from '../../core/products/purchase-line';
import { RegulatoryRequest } from '../../orders/after-sale/regulatory-request';
import { ExternalService, PackageOrder } from '../../orders/external.service';
import { SelectedPackage } from './package-records';

/** Buys packages. An order goes on when its page is left: the customer has paid. */
@Injectable({ providedIn: 'root' })
export class PackageOrderService {
  private readonly externalService = inject(ExternalService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);

  /** The order, or null when it was refused. A bill-paid package is reported to the regulator. */
  buy(item: SelectedPackage, hasConsent: boolean): Observable<Partial<PackageOrder> | null> {
    const product = this.productService.selectedProduct.current;
    const { documentNumber = '', documentType = '' } =
      this.customerService.selectedCustomer.current ?? {};
    const phone = product ? purchaseLine(product, item.line) : '';
    const outcome = new AsyncSubject<Partial<PackageOrder> | null>();
    this.externalService
      .generatePackageMobileProvision({
        phone,
        documentNumber,
        idPaquete: item.paqueteId,
        lineType: item.billingMethod,
        documentType,
      })
      .pipe(map(({ body }) => (body?.responseCode === '0' ? (body.responseData ?? {}) : null)))
      .subscribe({
        next: (order) => {
          outcome.next(order);
          outcome.complete();
          if (!order) return;
          if (isPrepaidProduct(product)) this.payFromBalance(phone, Number(item.amount));
          else
            this.saveBD({
              transactionType: 'PURCHASE',
              offerType: 'PACKAGE',
              documentType,
              documentNumber,
              originProductType: 'MOVIL',
              productID: product?.productID ?? 0,
              piValues: { publicId: phone },
              destiny: {
                offerCodePS: item.paqueteId,
                name: item.name,
                totalPriceWithTax: String(item.amount),
              },
              additionalData: [{ key: 'consentToShareData', value: hasConsent ? 'Y' : 'N' }],
            });
        },
        error: (error: unknown) => outcome.error(error),
      });
    return outcome;
  }

  /** The home asks for the balance again. Until it has, the next package is paid from what is left. */
  private payFromBalance(line: string, price: number): void {
    this.productService.clearInfoServices();
    const product = this.productService.selectedProduct.current;
    if (product?.identifier !== line || !product.balanceToUp) return;
    const { widgets, balances, debts, balanceToUp } = product;
    const amount = Math.round((balanceToUp.amount - price) * 100) / 100;
    const left = { ...balanceToUp, amount };
    this.productService.setDataSelectedProduct(product, widgets, balances, debts, left);
  }

  /** The purchase stands, whatever comes of the record. */
  private saveBD(record: RegulatoryRequest): void {
    const log = (event: string) => this.firebaseAnalytics.setFirebaseNewDimensions(event);
    this.externalService.getProvisionRegulatoryTransaction(record).subscribe({
      next: () => log('ok_save_bd_package'),
      error: () => log('error_save_bd_package'),
    });
  }
}
