import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { ObservabilityService } from '../../core/analytics/observability.service';
import { QprChangeProductService } from '../../core/companion/qpr-change-product.service';
import { BILL_OF_LINK } from '../../core/links/hosted-page.service';
import { NewDischargeService } from '../../core/modal/new-discharge.service';
import type { ContractedProduct } from '../../core/products/product-records';
import { isSameProduct, ProductService } from '../../core/products/product.service';
import { StorageService } from '../../core/storage/storage.service';
import type { DeepLinkPage } from '../../shared/deep-link/deep-link.page';
import { DebtsService } from './debts.service';

/** Opens the bills from a link, or from a page that says that something is owed. */
@Injectable({ providedIn: 'root' })
export class BillsEntryService {
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly debtsService = inject(DebtsService);
  private readonly productService = inject(ProductService);
  private readonly newDischargeService = inject(NewDischargeService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly links = inject(QprChangeProductService);

  /** Opens the bills to pay. */
  async pay(link?: DeepLinkPage): Promise<void> {
    if (link) this.observabilityService.registerPageAction('Pago de recibos en linea', link.age);
    if (this.tellsToWait()) return;
    this.storage.setNewServiceID();
    const { selectedProduct, contractedProducts } = this.productService;
    // a start selects a line that works, but the link may be for the one that is suspended
    const isCutOff = (product: ContractedProduct) =>
      product.suspensionDetail?.typeAction === 'SC' &&
      !isSameProduct(product, selectedProduct.current);
    const isForOther = link && contractedProducts.current?.some(isCutOff);
    await this.debtsService.getDebts({
      ifPaid: isForOther ? () => this.links.askForOther(this.router.url, isCutOff) : undefined,
    });
    if (link) await this.end(link);
  }

  /** Opens the bill in detail. */
  async showBill(link: DeepLinkPage): Promise<void> {
    if (this.tellsToWait('ver_detalle_recibos')) return;
    this.storage.setData(BILL_OF_LINK, 'true');
    this.storage.setNewServiceID();
    this.observabilityService.registerPageAction('Detalle de recibos', link.age);
    await this.debtsService.openBill();
    // no bill opened: the customer may have gone elsewhere before there was one
    if (!this.leadsToBill()) this.storage.removeData(BILL_OF_LINK);
    await this.end(link);
  }

  private leadsToBill(): boolean {
    const { url } = this.router;
    return String(this.router.currentNavigation()?.extractedUrl ?? url).endsWith('/receipt/detail');
  }

  /** Ends the link's page once no bills are loading: a tap on the footer may have asked for them meanwhile. */
  private async end(link: DeepLinkPage): Promise<void> {
    await firstValueFrom(
      this.productService.isPendingServicesDebt.pipe(filter((isPending) => !isPending)),
    );
    link.endIfStill();
  }

  /** True when the line is too new to have bills; a notice then says so. `origin` tells analytics what was refused. */
  private tellsToWait(origin?: string): boolean {
    const isNew = !!this.productService.selectedProduct.current?.isNewDischarge;
    if (isNew) void this.newDischargeService.showModal(origin);
    return isNew;
  }
}
