import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { DebtsService } from '../../billing/debts.service';
import { FirebaseAnalyticsService } from '../../core/analytics/firebase-analytics.service';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { CustomerService } from '../../core/customer/customer.service';
import { NewDischargeService } from '../../core/modal/new-discharge.service';
import { ProductTypes } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';

const { POSTPAGO, POSTPAGO_JX } = ProductTypes;
const FOLDER = 'assets/quorvandix/home/shortcut-debs/';

/** "Mi recibo": the way to what the selected product owes. */
@Component({
  selector: 'app-shortcut-debs',
  imports: [IonButton, IonSkeletonText],
  template: `
    <div class="mz-section"><h2>Mi recibo</h2></div>
    <section class="mz-card mz-row" [attr.aria-busy]="loading()">
      @if (loading()) {
        <ion-skeleton-text animated style="width: 44px; height: 44px" />
        <div>
          <ion-skeleton-text animated style="width: 56px; height: 16px" />
          <ion-skeleton-text animated style="width: 88px; height: 14px; margin-top: 8px" />
        </div>
        <ion-skeleton-text animated style="width: 88px; height: 48px" />
      } @else {
        <img class="mz-icon" data-size="tile" [src]="iconRecibo" alt="" />
        <div>
          <b>Paga</b>
          <small>tu plan aquí</small>
        </div>
        <ion-button size="small" (click)="getDebts()">Pagar</ion-button>
      }
    </section>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ShortcutDebsComponent {
  private readonly storage = inject(StorageService);
  private readonly debtsService = inject(DebtsService);
  private readonly customerService = inject(CustomerService);
  private readonly newDischargeService = inject(NewDischargeService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  /** What the card was made for; the home makes a new one for another product. */
  private readonly product = inject(ProductService).selectedProduct.current!;

  protected readonly loading = toSignal(this.debtsService.loading, { initialValue: false });
  protected readonly iconRecibo =
    FOLDER +
    ([POSTPAGO, POSTPAGO_JX].some((kind) => kind === this.product.productID)
      ? 'pay-invoice-regular.svg'
      : 'icon-pay-here.svg');

  constructor() {
    inject(ObservabilityService).registerPageAction('Pago de recibos en linea', 0);
  }

  protected getDebts(): void {
    this.storage.setNewServiceID();
    this.firebaseAnalytics.setFirebaseNewDimensions(
      'ver_deuda_click',
      this.product,
      this.customerService.selectedCustomer.current,
    );
    if (this.product.isNewDischarge) void this.newDischargeService.showModal();
    else void this.debtsService.getDebts(false);
  }
}
