import { inject, Injectable } from '@angular/core';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { goHome } from '../../core/go-home';
import { NewDischargeService } from '../../core/modal/new-discharge.service';
import { isPrepaidProduct } from '../../core/products/product-types';
import { ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import type { DeepLinkPage } from '../../shared/deep-link/deep-link.page';
import { DebtsService } from './debts.service';

const BY_LINK = 'deeplinkVerolis';

/** Opens the bills for whoever comes by a link, or from a page that says that something is owed. */
@Injectable({ providedIn: 'root' })
export class BillsEntryService {
  private readonly storage = inject(StorageService);
  private readonly debtsService = inject(DebtsService);
  private readonly productService = inject(ProductService);
  private readonly newDischargeService = inject(NewDischargeService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly goHome = goHome();

  async pay(link?: DeepLinkPage): Promise<void> {
    this.observabilityService.registerPageAction('Pago de recibos en linea', 0);
    if (!this.mayEnter()) return;
    this.storage.setNewServiceID();
    await this.debtsService.getDebts(false, { tellsFailure: true });
    link?.endIfStill();
  }

  /** In detail. */
  async showBill(link: DeepLinkPage): Promise<void> {
    if (!this.mayEnter('ver_detalle_recibos')) return;
    // the host of web pages starts the home anew after a bill that a link has opened
    this.storage.setData(BY_LINK, 'true');
    this.storage.setNewServiceID();
    this.observabilityService.registerPageAction('Detalle de recibos', 0);
    await this.debtsService.getDebts(true);
    if (link.endIfStill()) this.storage.removeData(BY_LINK);
  }

  /** Prepaid lines have no bills, and lead home. The owner of a new line is told to wait; `origin` says for what. */
  private mayEnter(origin?: string): boolean {
    const product = this.productService.selectedProduct.current;
    if (isPrepaidProduct(product)) void this.goHome();
    else if (product?.isNewDischarge) void this.newDischargeService.showModal(origin);
    else return true;
    return false;
  }
}
