import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { DebtsService } from '../../billing/entry/debts.service';
import { ProductTypes } from '../../core/products/product-types';
import { StorageService } from '../../core/storage/storage.service';
import { HomeServiceCard } from './home-service-card';

const { POSTPAGO, POSTPAGO_JX } = ProductTypes;
const FOLDER = 'assets/quorvandix/home/shortcut-debs/';

/** Leads to the unpaid bills of the selected product ("Mi recibo"). */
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
        <ion-button size="small" (click)="open()">Pagar</ion-button>
      }
    </section>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ShortcutDebsComponent extends HomeServiceCard {
  private readonly storage = inject(StorageService);
  private readonly debtsService = inject(DebtsService);
  protected override readonly loadName = 'Pago de recibos en linea';

  protected readonly loading = toSignal(this.debtsService.loading, { initialValue: false });
  protected readonly iconRecibo =
    FOLDER +
    ([POSTPAGO, POSTPAGO_JX].some((kind) => kind === this.selectedProduct.productID)
      ? 'pay-invoice-regular.svg'
      : 'icon-pay-here.svg');

  override async open(): Promise<void> {
    this.storage.setNewServiceID();
    await this.reportTap({ firebase: 'ver_deuda_click' });
    if (this.refusesNewLine()) return;
    await this.debtsService.getDebts();
  }
}
